using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One opponent dribbles towards his area. He has to lose the ball before he gets there.</summary>
internal abstract class AgainstDribbler : PratciseWithEmotions
{
    private GameObject[] _spots = [];

    protected PratciseCheckpoint Area { get; private set; } = null!;
    protected SoccerPlayer Defender => Players[0];
    protected SoccerPlayer Attacker => Enemies[0];

    /// <summary>How far to either side he may start.</summary>
    protected abstract float Widest { get; }
    /// <summary>How much closer he starts.</summary>
    protected virtual float Nearer => 0;
    protected virtual bool MayRun => true;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _spots = Ground.All("playersPos");
        Area = _spots[2].Need<PratciseCheckpoint>();
        (Players, Enemies) = (Bring(TeamA, 1), Bring(TeamB, 1));
        HandOver(Defender);
        // This keeps both players and the area in view from the very start.
        Watch(Core.CameraModeDefaultNoTiltNoFocus, Defender.Object);
        AllowSliding(false);
    }

    protected abstract void AllowSliding(bool allowed);

    public override void Restart(bool first)
    {
        Area.GreenColors(false);
        Put(Defender, _spots[0]);
        var spot = _spots[1].WorldPosition;
        Put(Attacker, spot with { X = spot.X - Nearer, Z = Chance.Range(-Widest, Widest) }, Geometry.ToAngles(_spots[1].WorldRotation).Y);
        GiveBall(Attacker);
    }

    protected override void Judge()
    {
        if (!Attacker.HasBall)
        {
            Attacker.StopMovement(force: false);
            Success();
        }
        else if (MayRun)
        {
            Run(Attacker, Area.Object.WorldPosition);
        }
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (Is(soccerPlayer, Attacker) && Attacker.HasBall) Fail(Failure.Late);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        TeamB.StopAllPlayers(force: false, includeGoalkeeper: true);
        if (!won) Area.RedColors();
    }
}
