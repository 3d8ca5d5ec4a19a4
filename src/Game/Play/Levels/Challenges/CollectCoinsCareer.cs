/*
 * Runs a contest for coins on top of CountedRun, which counts what the player takes in Used. Judge
 * sends the rival after one wanted coin at a time, and UpdateProgress credits whoever touched a
 * coin and lays it out again. The rival's coins go into _his and not into Used, so they don't use
 * up the player's number of coins in a run for points.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A race for coins against somebody who also wants them. A coin that has been taken lies somewhere else at once.</summary>
public sealed class CollectCoinsCareer : CountedRun
{
    /// <summary>
    /// Prize and Edge are compared with a checkpoint's IntData to tell a coin from the border.
    /// </summary>
    private const int Prize = 1, Edge = -2, HisLimit = 10;
    private const float Beside = 5, Reach = 20, Apart = 10, HisPace = 0.5f;

    private PratciseCheckpoint[] _coins = [];
    private PratciseCheckpoint? _wanted;
    private int _his;

    private SoccerPlayer Player => Players[0];
    private SoccerPlayer Rival => Enemies[0];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (Players, Enemies) = (Bring(TeamA, 1), Bring(TeamB, 1));
        Ball.Object.Active = false;
        HandOver(Player);
        Watch(Core.CameraModeDefault, Area.Object);
        Eye.Freeze();
        Hands.SetupControls(pass: false, shoot: false, special: false, jumpLeft: false, jumpRight: false, move: true);
        _coins = [.. Enumerable.Range(0, (int)Ground.Value("activeCoins", 4)).Select(_ => Ground.Copy("coinTr").Need<PratciseCheckpoint>())];
        foreach (var coin in _coins) coin.Object.Add(new Coin());
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        (_his, _wanted) = (0, null);
        var middle = Area.Object.WorldPosition;
        Put(Player, middle + Vector3.UnitX * Beside, 180);
        Put(Rival, middle - Vector3.UnitX * Beside, 180);
        // Each coin keeps its distance from the middle and from the coins laid before it. Take(i)
        // leaves out the later ones, which still lie where the last attempt left them.
        for (int i = 0; i < _coins.Length; i++) Lay(_coins[i], _coins.Take(i).Select(coin => coin.Object.WorldPosition).Append(middle));
    }

    private static void Lay(PratciseCheckpoint coin, IEnumerable<Vector3> others)
    {
        float height = coin.Object.WorldPosition.Y;
        // All places are brought to the coin's height, so that distance is measured flat.
        coin.Object.WorldPosition = SpotPlacer.Draw(() => new(Chance.Range(-Reach, Reach), height, Chance.Range(-Reach, Reach)), Apart, others.Select(place => place with { Y = height }));
        coin.Object.Get<Coin>()?.InitCoin();
    }

    protected override void Judge()
    {
        // Both clock and rival wait for the first coin.
        if (Used == 0) return;
        if (RunClock())
        {
            End();
            return;
        }
        // He sticks to his coin until somebody takes it; UpdateProgress then clears the field and
        // a new one is drawn here.
        _wanted ??= Chance.Pick(_coins);
        Run(Rival, _wanted.Object.WorldPosition);
        Rival.Controller?.SetMaxSpeed(HisPace);
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // Nothing counts once the attempt is decided, so a late touch moves no coin.
        if (IsDecided || checkpoint.IntData != Prize) return;
        var place = checkpoint.Object.WorldPosition;
        if (Is(soccerPlayer, Player)) Got(place);
        else if (Is(soccerPlayer, Rival)) Lose(place);
        else return;
        if (checkpoint == _wanted) _wanted = null;
        // The coin's own old place is left out, but both players are kept at a distance, so that
        // it can't reappear right at their feet.
        Lay(checkpoint, _coins.Where(coin => coin != checkpoint).Select(coin => coin.Object.WorldPosition).Append(Player.Position).Append(Rival.Position));
    }

    private void Lose(Vector3 place)
    {
        _his++;
        Pratcise.CreateScoreText(place + Vector3.UnitY * 3, IsScore ? FullPoints : _his, PracticeProps.Red, TextSize);
        // In a run for points his coins cost the player nothing but the chance; otherwise his
        // tenth ends the attempt.
        if (!IsScore && _his >= HisLimit) End();
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // Leaving the border ends the run for the player, not for the rival.
        if (!IsDecided && checkpoint.IntData == Edge && Is(soccerPlayer, Player)) End();
    }
}
