using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How the user's opponents begin after a kick-off.
public sealed partial class AiTestTeam
{
    private enum Post { CentreBack, FullBack, Midfielder, Winger, Striker }

    /// <summary>Who gets the ball, one after the other: through the middle, out to a winger, up a wing from the back, or round the back to the other side.</summary>
    private static readonly Post[][] s_openings =
    [
        [Post.Midfielder, Post.Midfielder, Post.Striker],
        [Post.Midfielder, Post.Midfielder, Post.Winger],
        [Post.Midfielder, Post.FullBack, Post.Midfielder, Post.Winger],
        [Post.CentreBack, Post.FullBack, Post.Midfielder],
    ];

    /// <summary>How many of them bring the ball forward at once, and how urgently a team must score to choose one of those.</summary>
    private const int Direct = 2;
    private const float HasNoTime = 0.4f;
    /// <summary>How many seconds of a team-mate's freedom each point of his random bonus is worth, so that the ball doesn't always go to the same side.</summary>
    private const float AppealWorth = 0.005f;
    /// <summary>The same for each unit that the pass takes the ball forward.</summary>
    private const float GainWorth = 0.03f;

    /// <summary>The one this time. Empty for all other teams.</summary>
    private Post[] _opening = [];
    private int _openingPasses;

    /// <summary>After how many passes the user's opponents go forward. With more, they would pass the ball around their defence after every kick-off.</summary>
    private const int CarefulPasses = 2;
    private bool IsGettingFree => IsOpening && _openingPasses < CarefulPasses;

    /// <summary>Whether the user's opponents have just kicked off and may still pass back. With little time left to catch up, they have to get forward.</summary>
    internal bool BeginsWithCare => IsGettingFree && Urgency < HasNoTime;

    private static Post PostOf(SoccerPlayer player) => (player.PositionType, player.SideType) switch
    {
        (TeamPositionType.Defender, TeamPositionSide.Center) => Post.CentreBack,
        (TeamPositionType.Defender, _) => Post.FullBack,
        (TeamPositionType.Attacker, TeamPositionSide.Center) => Post.Striker,
        (TeamPositionType.Attacker, _) => Post.Winger,
        _ => Post.Midfielder,
    };

    /// <summary>Draws another opening than last time, so that the user can't know the first passes.</summary>
    private void DrawOpening()
    {
        if (!HasBall || Others is not { _team.IsPlayerControlled: true }) return;
        _openingPasses = 0;
        var last = _opening;
        do _opening = s_openings[Chance.Range(0, Urgency < HasNoTime ? s_openings.Length : Direct)];
        while (_opening == last);
    }

    /// <summary>Whether he may get the first pass.</summary>
    internal bool BeginsWith(SoccerPlayer mate) => _opening.Length == 0 || PostOf(mate) == _opening[0];

    /// <summary>
    /// The team-mate to whom he should play on after the kick-off, preferably where the user's players leave room. Null if the opening is over or went another way.
    /// </summary>
    internal AiTestPlayer? NextAfterKickOff(AiTestPlayer carrier)
    {
        if (!IsOpening || _openingPasses + 1 >= _opening.Length || PostOf(carrier) != _opening[_openingPasses]) return null;
        AiTestPlayer? best = null;
        float most = float.NegativeInfinity;
        foreach (var mind in _players)
        {
            var mate = mind.ParentPlayerAi;
            if (mate == carrier || mate.Type == FieldObjectType.Goalkeeper || PostOf(mate) != _opening[_openingPasses + 1]) continue;
            float worth = mate.Freedom + AppealWorth * mate.Appeal + GainWorth * carrier.Up(mate.PassSpot - carrier.Position);
            if (worth > most) (best, most) = (mate, worth);
        }
        return best;
    }
}
