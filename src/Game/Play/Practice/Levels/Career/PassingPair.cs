using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// Two team-mates on their spots pass the ball back and forth past whatever is between them. After each success, the other one passes.
/// </summary>
/// <param name="patience">How many seconds a pass has to reach the other player.</param>
internal abstract class PassingPair(float patience = float.PositiveInfinity) : PratciseWithEmotions
{
    private const float TurnsOnSpot = 3;
    /// <summary>A ball this far beyond the receiver won't reach him any more, nor will one that stops farther away than he can reach.</summary>
    private const float Past = 4, Reach = 4.5f;
    /// <summary>Cosine of the angle from which a pass can't reach him at all: a held key aims it.</summary>
    private const float MostAside = 0.7f, Away = 10;

    /// <summary>Both spots. Some levels move them.</summary>
    protected PratciseCheckpoint[] Spots { get; private set; } = [];
    protected ShotWatcher Pass { get; } = new(patience);
    protected int PasserIndex { get; private set; }
    protected SoccerPlayer Passer => Players[PasserIndex];
    protected SoccerPlayer Receiver => Players[1 - PasserIndex];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Spots = Ground.Zones("playersPos");
        Players = Bring(TeamA, Spots.Length);
        GiveBall(Passer);
        HandOver(Passer);
        Watch(Core.CameraModeDefault, Spots[0].Object);
        Eye.Freeze();
    }

    public override void Restart(bool first)
    {
        if (first) PasserIndex = 0;
        Hands.SetupControls(pass: true, shoot: false, special: false, jumpLeft: false, jumpRight: false, move: !Settings.Swipe);
        Pass.Reset();
        for (int i = 0; i < Players.Length; i++)
        {
            Put(Players[i], Spots[i].Object);
            // The stick only turns him; it doesn't make him run.
            Players[i].Controller?.LockMovement(true);
            Players[i].Controller?.SetLockedTurnSpeed(TurnsOnSpot);
        }
        GiveBall(Passer);
        HandOver(Passer);
    }

    protected override void Judge()
    {
        Vector3 way = (Ball.Position - Passer.Position) with { Y = 0 }, wanted = (Receiver.Position - Passer.Position) with { Y = 0 };
        var straight = Vector3.Normalize(wanted);
        float along = Vector3.Dot(way, straight), beyond = along - wanted.Length();
        bool isAside = along < MostAside * way.Length(), misses = Ball.RestingPlace is { } place && Vector3.Distance(place, Receiver.Position) > Reach;
        if (isAside && way.Length() >= Away) Fail(Failure.Aside);
        else if (Pass.IsOver() || Pass.IsSeenLost(misses) || beyond >= Past) Fail(Explain(beyond, (way - along * straight).Length()));
        else if (Pass.IsTaken(out var by)) Decide(won: by != Passer, why: Failure.Short);
    }

    /// <param name="beyond">How far the ball is beyond the receiver.</param>
    private static Text Explain(float beyond, float aside) =>
        aside > Reach && aside > MathF.Abs(beyond) ? Failure.Wide
            : beyond > 0 ? Failure.Far
            : Ball is { IsMoving: true, RestingPlace: null } ? Failure.Late : Failure.Short;

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        int spot = Array.IndexOf(Spots, checkpoint);
        if (IsDecided || spot < 0 || !Is(soccerPlayer, Players[spot])) return;
        Fail(Failure.Border);
        checkpoint.RedColors();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) PasserIndex = 1 - PasserIndex;
    }
}
