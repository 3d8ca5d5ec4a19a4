/*
 * Shows a KnockoutTree under the headings of two neighbouring stages, with arrows to move through
 * it and a row of buttons and state text below. The owner builds the tree and passes it to Show,
 * which replaces the one before. The arrows are handled here, while the other buttons wait for the
 * owner to set Clicked. Turn brings the headings and arrows in line with the tree's Stage, whether
 * an arrow or the tree itself caused the move.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A knockout cup: two of its rounds side by side, with the player's situation below.</summary>
internal sealed class TournamentView : MenuView
{
    /// <summary>
    /// Names the stage in view; the softer heading beside it names the one after.
    /// </summary>
    private readonly Label _left = new("", "left") { Style = Lettering.Heading, Grow = 1, Align = TextAlign.Center };
    private readonly Label _right = new("", "right") { Style = Lettering.Heading, Color = Palette.TextSoft, Grow = 1, Align = TextAlign.Center };
    private readonly IconButton _back = new(Icon.Back, name: "back"), _on = new(Icon.Next, name: "on");
    private readonly Column _place = new("tree") { Grow = 1 };
    /// <summary>
    /// Null until the first Show; until then Turn returns at once and the arrows have no effect.
    /// </summary>
    private KnockoutTree? _tree;

    public TournamentView() : base("tournament")
    {
        _back.Clicked = () => Turn(-1);
        _on.Clicked = () => Turn(1);
        Children =
        [
            MenuArea.Content(new Column
            {
                Frame = Frame.Fill(),
                Spacing = Space.M,
                Children =
                [
                    new Row { Height = Sizes.IconButton, Spacing = Space.L, Across = Across.Center, Children = [_back, _left, _right, _on] },
                    _place,
                    new Row { Height = Sizes.Button, Spacing = Space.Gap, Children = [Team, Kit, Help, Restart, State, Play] },
                ],
            }),
        ];
    }

    /// <summary>Opens the record of the player's team.</summary>
    public IconButton Team { get; } = new(Icon.Shield, name: "team") { Width = Sizes.Button };
    /// <summary>Opens the kit chooser for this mode.</summary>
    public IconButton Kit { get; } = new(Icon.Shirt, name: "kit") { Width = Sizes.Button };
    public IconButton Help { get; } = new(Icon.Question, name: "help") { Width = Sizes.Button };
    public ActionButton Restart { get; } = new(Loc.Get("label_restart").With(static words => words.TrimEnd(':', ' ')),
        ButtonKind.Secondary, Icon.Swap)
    { Width = 390 };
    public Label State { get; } = new("", "state") { Style = Lettering.Body, Color = Palette.TextSoft, Grow = 1, Align = TextAlign.Center, Wraps = true };
    public ActionButton Play { get; } = new(Loc.Get("label_play"), icon: Icon.Play) { Width = 474 };

    /// <param name="focus">The tie shown first.</param>
    /// <param name="keepStage">Show the rounds that were in view before instead.</param>
    public void Show(KnockoutTree tree, (int Round, int Tie) focus, bool keepStage)
    {
        // Has to be read before the field is overwritten, or it would give the new tree's stage.
        // On the first Show there is no old tree, so the focus is used even with keepStage.
        int? stage = keepStage ? _tree?.Stage : null;
        _tree = tree;
        tree.Grow = 1;
        // When the tree reports a move, a turn by 0 updates the headings and arrows without a
        // click sound or another step.
        tree.Turned.Add(() => Turn(0));
        _place.ReplaceChildren([tree]);
        if (stage is { } kept) tree.Jump(kept);
        else tree.Jump(focus.Round, focus.Tie);
        // Sets the headings and arrows for the new tree, whichever jump was taken.
        Turn(0);
    }

    private void Turn(int by)
    {
        if (_tree == null) return;
        if (by != 0) MainMenu.Click();
        // The last position is Final - 1, because the right heading needs a stage after it. If
        // Final is 3, the stage runs from 0 to 2, and at 2 the forward arrow is disabled with the
        // final on the right.
        _tree.Stage += by;
        (_left.Text, _right.Text) = (Loc.Get($"tournament_stage{_tree.Stage}"), Loc.Get($"tournament_stage{_tree.Stage + 1}"));
        (_back.Interactable, _on.Interactable) = (_tree.Stage > 0, _tree.Stage < TournamentProgress.Final - 1);
    }
}
