/*
 * Runs one player through numbered zones and fails him for a wrong order or a move in the wrong
 * place. UpdateProgress and UpdateProgressExit keep _inside up to date as he enters and leaves,
 * while Judge compares his current moves with what that zone requires. Complete raises _done,
 * which decides which zone may come next. Entering the last zone in order wins at once.
 */
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A course of zones, each of which requires a trick or a sprint. Neither is allowed between them.</summary>
internal sealed class DribblingPratcise : PratciseData
{
    /// <summary>The zone in which he has to sprint. All others except the last one require a trick.</summary>
    private const int SprintZone = 2;
    /// <summary>Small enough for its longest text.</summary>
    private const float SignHeight = 1.15f;

    private PratciseCheckpoint[] _zones = [];
    private PratciseCheckpoint? _inside;
    private SoccerPlayer _player = null!;
    /// <summary>
    /// Number of the last completed zone, counted from 1, or 0 at the start. It doubles as the
    /// index of the next zone in _zones.
    /// </summary>
    private int _done;
    /// <summary>
    /// Whether a trick was already running at the previous Judge, which tells a new trick from one
    /// that goes on.
    /// </summary>
    private bool _isTrickCounted;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _zones = Ground.Zones("checkpoints");
        var sign = Ground.One("text").GetInChildren<Text3D>()!;
        (sign.Text, sign.Height) = (Loc.Get("controls_sprint"), SignHeight);
        _player = Bring(TeamA, 1)[0];
        GiveBall(_player);
        HandOver(_player);
        Watch(Core.CameraModeDefaultNoTilt, _player.Object);
        Hands.SetupControls(pass: false, shoot: false, special: true, jumpLeft: false, jumpRight: false, move: true);
    }

    public override void Restart(bool first)
    {
        (_inside, _done, _isTrickCounted) = (null, 0, false);
        Put(_player, Ground.One("playerPos"));
        GiveBall(_player);
        foreach (var zone in _zones) zone.WhiteColors();
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !Is(soccerPlayer, _player)) return;
        _inside = checkpoint;
        // With _done at 1 only zone 2 passes; going back into zone 1 fails too.
        if (checkpoint.IntData != _done + 1)
        {
            Fail(Failure.Zone(_done + 1), _zones[_done].Object.WorldPosition);
        }
        else if (checkpoint.IntData == _zones.Length)
        {
            Complete(checkpoint);
            Success();
        }
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // If he enters the next zone before he has left this one, _inside has already moved on and
        // the late exit must not clear it.
        if (IsDecided || !Is(soccerPlayer, _player) || checkpoint != _inside) return;
        if (_done < checkpoint.IntData) Fail(Failure.Zone(checkpoint.IntData), checkpoint.Object.WorldPosition);
        _inside = null;
    }

    protected override void Judge()
    {
        if (_player.Controller is not { } moves) return;
        bool sprints = moves.IsSprinting, tricks = moves.IsSpecialMove;
        if (_inside == null)
        {
            // A trick that started in a zone may end behind it.
            if (sprints || (tricks && !_isTrickCounted)) Fail(Failure.Outside);
        }
        else if (_inside.IntData == SprintZone)
        {
            // A trick carried over from the zone before is tolerated, but a new one fails even
            // during a sprint.
            if (tricks && !_isTrickCounted) Fail();
            else if (sprints) Complete(_inside);
        }
        else if (sprints)
        {
            Fail();
        }
        else if (tricks)
        {
            Complete(_inside);
        }
        // Has to stay last, as the checks above need the previous value.
        _isTrickCounted = tricks;
    }

    private void Complete(PratciseCheckpoint zone)
    {
        // Judge calls this again while the move lasts, so a completed zone is left as it is.
        if (_done >= zone.IntData) return;
        _done = zone.IntData;
        zone.GreenColors(false);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) return;
        // Starts at the first zone he hasn't completed, so the completed ones keep their green.
        for (int i = _done; i < _zones.Length; i++) _zones[i].RedColors();
    }
}
