/*
 * Samples the camera late in each frame and adds up how often the things that matter were inside
 * the picture. OnLateFrame first judges restarts and goals, which come while play is stopped, and
 * goes on only in open play. Its later returns narrow the pictures further, to those with an
 * outfield carrier and then to those with two mates in range, so the shares have different
 * divisors. Sees tests a single point, Note turns misses into stretches of frames, and Describe
 * makes the report, sorting the sample lists as it does so.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Broadcast;

/// <summary>
/// Measures what a viewer sees of open play: the ball, the user's player, where a high ball lands, the two nearest team-mates, and the
/// size of the players. Lists the moments in which one of the first three is out of view.
/// </summary>
internal sealed class ViewGauge : Component, IDescribesState
{
    // Anything closer than this to an edge counts as out of view.
    private const float Edge = 0.03f, Nearest = 12, Farthest = 75, Tall = 5.4f, Leaps = 7.4f;
    /// <summary>Seconds after which the view should have turned round when the ball has been won, and what counts as a far corner.</summary>
    private const float WonFor = 1, CornerAlong = 55, CornerAcross = 35;

    private readonly List<float> _heights = [], _turns = [], _moves = [], _rooms = [], _roomsAfterWin = [], _cornerHeights = [];
    private Team? _team;
    /// <summary>
    /// Time at which the carrying team last changed, for the samples taken a second after a win.
    /// </summary>
    private float _wonAt;
    private readonly List<(float Distance, Vector3 Place)> _mates = [];
    private readonly List<string> _misses = [];
    private int _pictures, _balls, _carried, _firsts, _seconds, _played, _own, _high, _landings, _missedFrom;
    private string _missed = "";
    /// <summary>
    /// The extremes start reversed, so the first eye position replaces both. _ahead and _eye hold
    /// the camera of the previous measured picture, and default means there is none yet.
    /// </summary>
    private Vector3 _lowest = new(float.MaxValue), _highest = new(float.MinValue), _ahead, _eye;

    /// <summary>Runs after everything that moves the camera.</summary>
    public override int Order => 950;

    private readonly Dictionary<string, (int Seen, int All)> _restarts = [];
    private SetPiece? _piece;

    /// <summary>When a restart can be taken, the ball and the taker must be in view.</summary>
    private void LookAtRestart()
    {
        var piece = GameBase.Current.SetPiece;
        // True only in the frame in which MayKick turns on, so a restart counts once however long
        // the taker waits. _piece is updated before the return below, so a restart that opens
        // without a ball or camera is left out.
        bool isNew = piece is { MayKick: true } && _piece is not { MayKick: true };
        _piece = piece;
        if (!isNew || Ball.Instance is not { } ball || Camera.Main is not { } camera) return;
        string name = piece!.Value.Kind.ToString();
        var (seen, all) = _restarts.GetValueOrDefault(name);
        // The taker is tested at head height. A restart without a taker needs only the ball.
        bool isSeen = Sees(camera, ball.Position) && (piece.Value.Taker is not { } taker || Sees(camera, taker.Position with { Y = Tall }));
        _restarts[name] = (seen + (isSeen ? 1 : 0), all + 1);
    }

    private readonly SortedDictionary<string, (int Cut, int All)> _goals = [];

    /// <summary>After a goal, players other than the scorer should be far enough from the camera to be seen from head to toe.</summary>
    private void LookAtGoal()
    {
        if (GameBase.Current is not Game { Stopped: Stoppage.Goal, Show.VirtualCameraManager: { HasView: true, VCamerasUsed.Count: > 0 } cameras } match
            || Camera.Main is not { } camera || cameras.Current < 0)
        {
            return;
        }
        string name = cameras.VCameras[cameras.Current].Transform.Name;
        var (cut, all) = _goals.GetValueOrDefault(name);
        bool isCut = false;
        // Goes through AllPlayers without leaving out the scorer. One player cut off is enough,
        // and the picture counts once however many there are.
        foreach (var player in match.AllPlayers) isCut |= IsCut(camera, player.Position);
        _goals[name] = (cut + (isCut ? 1 : 0), all + 1);
    }

    /// <summary>Whether his legs are in view, but not his head.</summary>
    private static bool IsCut(Camera camera, Vector3 place)
    {
        Vector3 feet = camera.WorldToViewport(place with { Y = 0 }), head = camera.WorldToViewport(place with { Y = Leaps });
        // Viewport y grows upwards, with 1 at the upper edge. A head at 1.1 with feet at 0.6 is a
        // cut; with both above 1 he is not in the picture at all and does not count.
        return feet.Z > camera.Near && head.X is > 0 and < 1 && head.Y > 1 && feet.Y < 1;
    }

    protected override void OnLateFrame()
    {
        LookAtRestart();
        LookAtGoal();
        if (TeamGame.Instance is not { IsPlaying: true, BallIsLocked: false } || Ball.Instance is not { } ball || Camera.Main is not { } camera) return;
        _pictures++;
        string missed = "";
        if (Sees(camera, ball.Position)) _balls++;
        else missed = "ball";
        if (GameBase.Current.ControlledPlayer is { } own)
        {
            _played++;
            if (Sees(camera, own.Position)) _own++;
            else missed += " player";
        }
        // Once it is out, nobody plays it.
        if (!PitchSize.Contains(ball.Position)) missed = "";
        // Comes after the note was cleared for a ball that is out, so a landing point out of view
        // can still be noted then.
        if (ball is { HasOwner: false, IsInAir: true, BallTargetMarker: { Active: true } marker })
        {
            _high++;
            if (Sees(camera, marker.WorldPosition)) _landings++;
            else missed += " landing";
        }
        Note(missed);
        _lowest = Vector3.Min(_lowest, camera.Eye);
        _highest = Vector3.Max(_highest, camera.Eye);
        // The cross product of two unit vectors is as long as the sine of the angle between them,
        // and Min keeps a rounding error above 1 from giving NaN. Half a degree within 1/60 s
        // makes 30 degrees a second.
        if (_ahead != default) _turns.Add(MathF.Asin(Math.Min(1, Vector3.Cross(_ahead, camera.Object.Forward).Length())) / Geometry.Radians / Time.Delta);
        if (_eye != default) _moves.Add(Vector3.Distance(camera.Eye, _eye) / Time.Delta);
        (_ahead, _eye) = (camera.Object.Forward, camera.Eye);
        if (ball.Owner is not SoccerPlayer { Type: FieldObjectType.FieldPlayer } carrier) return;
        // Turns a share of the picture's height into pixels: 0.05 on a screen 1080 high is 54.
        _heights.Add((camera.WorldToViewport(carrier.Position with { Y = Tall })
            - camera.WorldToViewport(carrier.Position with { Y = 0 })).Y * Host.Current.Screen.Size.Y);
        float across = camera.WorldToViewport(carrier.Position).X;
        // Room between the carrier and the edge on the side of his team's Goal, taking x to grow
        // to the right in the picture. At 0.3 across, it is 70 for a Goal at positive x and 30
        // otherwise.
        _rooms.Add(100 * (carrier.ParentTeam!.Goal.X > 0 ? 1 - across : across));
        // Goalkeepers and loose balls do not get this far, so only an outfield carrier of the
        // other team restarts the time. The very first carrier counts as a win too, as _team
        // starts as null.
        if (carrier.ParentTeam != _team) (_team, _wonAt) = (carrier.ParentTeam, Time.Now);
        // The window is a tenth of a second long, so one win can add several samples, or none if
        // the team has no outfield carrier just then.
        if (Time.Now - _wonAt is > WonFor and < WonFor + 0.1f) _roomsAfterWin.Add(_rooms[^1]);
        if (MathF.Abs(carrier.Position.X) > CornerAlong && carrier.Position.Z > CornerAcross) _cornerHeights.Add(_heights[^1]);
        _mates.Clear();
        foreach (var mate in carrier.ParentTeam!.Players)
        {
            float distance = mate is null ? 0 : Vector3.Distance(mate.Position, carrier.Position);
            // The lower limit also drops the carrier himself, who is at distance 0.
            if (mate!.Type == FieldObjectType.FieldPlayer && distance is > Nearest and < Farthest) _mates.Add((distance, mate.Position));
        }
        // Pictures with fewer than two mates in range stay out of the divisor of both shares.
        if (_mates.Count < 2) return;
        _mates.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        _carried++;
        if (Sees(camera, _mates[0].Place)) _firsts++;
        if (Sees(camera, _mates[0].Place) && Sees(camera, _mates[1].Place)) _seconds++;
    }

    private void Note(string missed)
    {
        // A stretch lasts until the text changes, and is listed only then. "ball" from frame 100
        // with a change in frame 112 gives "100 +12 ball".
        if (missed == _missed) return;
        int frame = Host.Current.Clock.Frame;
        if (_missed != "") _misses.Add($"{_missedFrom} +{frame - _missedFrom} {_missed.Trim()}");
        (_missed, _missedFrom) = (missed, frame);
    }

    private static bool Sees(Camera camera, Vector3 place)
    {
        var at = camera.WorldToViewport(place);
        // A point behind the camera could also fall between the edges, hence the test of Z. The
        // margin leaves 0.03 to 0.97 on both axes.
        return at.Z > 0 && at.X is > Edge and < 1 - Edge && at.Y is > Edge and < 1 - Edge;
    }

    public void Describe(IDictionary<string, object?> state)
    {
        state["pictures"] = _pictures;
        state["restarts with ball and taker in sight"] = string.Join(", ", _restarts.Select(kind => $"{kind.Key} {kind.Value.Seen} of {kind.Value.All}"));
        state["pictures after goals with a player cut off by the upper edge"] =
            string.Join(", ", _goals.Select(shot => $"{shot.Key} {shot.Value.Cut} of {shot.Value.All}"));
        state["ball in sight, %"] = Share(_balls, _pictures);
        state["user's player in sight, %"] = Share(_own, _played);
        state["landing point of a high ball in sight, %"] = Share(_landings, _high);
        state["out of sight, from frame"] = string.Join(", ", _misses);
        state["nearest mate in sight, %"] = Share(_firsts, _carried);
        state["both next mates in sight, %"] = Share(_seconds, _carried);
        // Here and below, an empty list gives an empty text, because At needs at least one value.
        state["carrier's height in pixels, 1, 10, 50, 90 and 99 %"] = _heights.Count == 0
            ? ""
            : string.Join(", ", ((float[])[0.01f, 0.1f, 0.5f, 0.9f, 0.99f]).Select(share => $"{At(_heights, share):0}"));
        state["view ahead of the carrier, % of its width, 1, 10 and 50 %"] = _rooms.Count == 0
            ? ""
            : string.Join(", ", ((float[])[0.01f, 0.1f, 0.5f]).Select(share => $"{At(_rooms, share):0}"));
        state["the same a second after the ball was won, 10 and 50 %"] =
            _roomsAfterWin.Count == 0 ? "" : $"{At(_roomsAfterWin, 0.1f):0}, {At(_roomsAfterWin, 0.5f):0}";
        state["carrier's height in pixels in a far corner, median"] = _cornerHeights.Count == 0 ? "" : $"{At(_cornerHeights, 0.5f):0}";
        state["turn of the camera in degrees a second, median, 99 %"] = _turns.Count == 0 ? "" : $"{At(_turns, 0.5f):0.0}, {At(_turns, 0.99f):0.0}";
        state["movement of the camera in units a second, median, 90, 99 %"] =
            _moves.Count == 0 ? "" : $"{At(_moves, 0.5f):0.0}, {At(_moves, 0.9f):0.0}, {At(_moves, 0.99f):0.0}";
        state["camera from, to"] = $"{_lowest:0}, {_highest:0}";
    }

    /// <summary>
    /// Without any samples the share is 0, so 0 % can also mean that the case never came up.
    /// </summary>
    private static double Share(int some, int all) => all == 0 ? 0 : Math.Round(100.0 * some / all, 1);

    /// <summary>
    /// Sorts the caller's list in place, so its order in time is lost; OnLateFrame therefore reads
    /// [^1] only right after adding. Of 101 values, a share of 0.5 takes index 50.
    /// </summary>
    private static float At(List<float> values, float share)
    {
        values.Sort();
        return values[(int)(share * (values.Count - 1))];
    }
}
