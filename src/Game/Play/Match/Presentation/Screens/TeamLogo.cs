using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The flag or badge of a team, for the current competition.</summary>
public sealed class TeamLogo : Image
{
    private TeamDefinition? _team;

    public TeamLogo(float size) : base(name: "logo") => (Width, Height, Fill, Enabled) = (size, size, ImageFill.Fit, false);

    public void Show(TeamDefinition team)
    {
        _team = team;
        bool isThere = GameInfo.Instance.GameType == GameType.Copa ? team.GetOrLoadAltFlag(out var sprite, Set) : team.GetOrLoadFlag(out sprite, Set);
        if (isThere) Set(sprite);

        // By the time it has been painted, another team may be shown.
        void Set(Sprite? painted)
        {
            if (_team == team) (Sprite, Enabled) = (painted, painted != null);
        }
    }
}
