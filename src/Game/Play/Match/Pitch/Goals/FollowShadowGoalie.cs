/*
 * Shadow of whichever goalkeeper was last passed to SetGoalie.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

public sealed class FollowShadowGoalie : FollowShadow
{
    private Ref<SoccerPlayer> _goalie;

    protected override FieldObject? Caster => _goalie.Value;

    public void SetGoalie(SoccerPlayer? goalie)
    {
        _goalie = goalie;
        // Doesn't wait for the late frame; null hides the picture.
        UpdatePosition();
    }
}
