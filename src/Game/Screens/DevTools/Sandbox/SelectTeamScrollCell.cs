using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A badge in the carousel. It is only painted once it comes near.</summary>
internal sealed class SelectTeamScrollCell : Button
{
    public const float Wide = 144;
    private const float LogoSize = 126, Smallest = 0.5f, Faintest = 0.2f;

    private readonly TeamDefinition _team;
    private readonly TeamLogo _logo = new(LogoSize) { Frame = Frame.Center() };
    private bool _isShown;

    public SelectTeamScrollCell(TeamDefinition team) : base(team.Name)
    {
        (_team, Width, Height) = (team, Wide, LogoSize);
        Children = [_logo];
    }

    /// <param name="position">0 in the centre, -1 and 1 at the ends of the strip.</param>
    public void UpdatePosition(float position)
    {
        float away = Math.Min(1, MathF.Abs(position));
        (Scale, Alpha) = (new(Geometry.Lerp(1, Smallest, away)), Geometry.Lerp(1, Faintest, away));
        if (away == 1 || _isShown) return;
        _isShown = true;
        _logo.Show(_team);
    }
}
