using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

public sealed class PriceButton : FaceButton
{
    private const float LetterShare = 0.36f, CoinShare = 1.1f;
    private readonly CoinImage _coin;

    /// <param name="word">What the button does, if its place doesn't say so.</param>
    public PriceButton(Text price, Text word = default) : this(Say(price), new CoinImage(33), word.Length > 0 ? Say(word) : null) { }

    private PriceButton(Label label, CoinImage coin, Label? word) : base(label.Text, ButtonKind.Coins, word, coin, label)
    {
        (Label, Word, _coin) = (label, word, coin);
        Height = Sizes.Touch;
        Dress();
    }

    public Label Label { get; }
    public Label? Word { get; }

    /// <summary>Whether the player has enough coins. Without them the button isn't gold, but still leads to more.</summary>
    public bool IsInReach
    {
        get => Kind == ButtonKind.Coins;
        set => Kind = value ? ButtonKind.Coins : ButtonKind.Secondary;
    }

    private static Label Say(Text text) => new(text, "label") { Align = TextAlign.Center, Style = Lettering.Action };

    /// <summary>Larger buttons have larger text.</summary>
    protected override void Arrange()
    {
        float size = Math.Clamp(MathF.Round(Size.Y * LetterShare), 30, 42);
        if (Label.Style.Size != size)
        {
            Label.Style = Lettering.Action.At(size);
            if (Word != null) Word.Style = Label.Style;
            _coin.Width = _coin.Height = size * CoinShare;
        }
        base.Arrange();
    }

    protected override void Dress()
    {
        base.Dress();
        Label.Color = Ink;
        if (Word != null) Word.Color = Ink;
        _coin.IsLocked = State == ControlState.Disabled;
    }
}
