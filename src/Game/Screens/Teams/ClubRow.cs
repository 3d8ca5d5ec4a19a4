/*
 * Lays out the badge and the two input fields of a club in one row; reading and checking what is
 * typed is left to the owner, through Name and Letters.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Edits a club's name and abbreviation, next to its badge.</summary>
internal sealed class ClubRow : Panel
{
    private const float Badge = 84;
    private readonly Image _sign = new() { Width = Badge, Height = Badge };

    public ClubRow() : base("club")
    {
        Corner = Radius.Window;
        Padding = new(Space.M, Space.S);
        // The fields exist already, since property initializers run before the constructor's body.
        Children = [new Row { Height = Badge, Spacing = Space.S, Across = Across.Center, Children = [_sign, Name, Letters] }];
    }

    /// <summary>
    /// Hides the inherited Name.
    /// </summary>
    public new InputField Name { get; } = new(name: "club name") { Grow = 1, MaxLength = 18 };
    public InputField Letters { get; } = new(name: "club letters") { Width = 129, MaxLength = LetterCount, Padding = new(21, 0) };
    public const int LetterCount = 3;

    public void Show(TeamDefinition team) => _sign.Sprite = Heraldry.SmallSprite(team.FlagWords);
}
