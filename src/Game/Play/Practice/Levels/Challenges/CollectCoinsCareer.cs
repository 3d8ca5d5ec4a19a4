/*
 * Runs a coin race on foot, without a ball, in an area that ends the run when either racer leaves
 * it. Init joins the real coins and the false ones in _lying, Restart spreads them out, Play
 * unblocks them and Decided blocks them again. Once Used is above zero, Judge runs the clock and
 * sends the rival after _wanted. UpdateProgress books each touch through Got, Wasted or Lose and
 * then lays the touched coin somewhere else.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A race for coins against a rival. A coin that has been collected reappears somewhere else immediately.</summary>
public sealed class CollectCoinsCareer : CountedRun
{
    private const int Prize = 1, False = -1, Edge = -2, HisLimit = 10, HisTextSize = 100;
    /// <summary>
    /// Beside serves twice: as each racer's starting distance from the middle, and as the gap a
    /// fair spot must keep from the other coins.
    /// </summary>
    private const float Beside = 5, Reach = 20, Apart = 10, HisPace = 0.5f, FarApart = 20, Farthest = 27, Spins = 120;

    /// <summary>The coins to collect; and the same together with those to stay away from.</summary>
    private PratciseCheckpoint[] _coins = [], _lying = [];
    /// <summary>
    /// The coin the rival is running for. Null makes the next Judge pick one.
    /// </summary>
    private PratciseCheckpoint? _wanted;
    private int _his;

    private SoccerPlayer Player => Players[0];
    private SoccerPlayer Rival => Enemies[0];

    /// <summary>
    /// Shows the running count instead of "one more". Used also grows with wasted coins, so a false
    /// coin raises the number too.
    /// </summary>
    protected override string Tally => $"{Used}";
    /// <summary>
    /// With a goal of one, Step already reports success at the first coin of a strict run, and
    /// IsStep marks it as a checkpoint so that the run goes on.
    /// </summary>
    protected override int StrictGoal => 1;
    /// <summary>A single coin wouldn't make a race, so even a challenge of attempts continues until there are enough.</summary>
    protected override bool IsStep => !IsScore || Used < All;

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
        // The real coins come first, so Restart places them before the false ones.
        _lying = [.. _coins, .. Ground.Zones("falseCoins")];
        foreach (var coin in _lying) coin.Object.Add(new Coin { Hurries = Spins });
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        (_his, _wanted) = (0, null);
        var middle = Area.Object.WorldPosition;
        Put(Player, middle + Vector3.UnitX * Beside, 180);
        Put(Rival, middle - Vector3.UnitX * Beside, 180);
        // Each coin keeps clear of the middle and of those laid before it in this loop: the third
        // avoids the first, the second and the middle. Later ones still lie where the last attempt
        // left them and are ignored.
        for (int i = 0; i < _lying.Length; i++) Lay(_lying[i], _lying.Take(i).Select(coin => coin.Object.WorldPosition).Append(middle));
    }

    public override void Play() => Hold(false);

    private void Hold(bool still)
    {
        foreach (var coin in _lying) coin.Object.Need<Coin>().BlockCoin = still;
    }

    private static void Lay(PratciseCheckpoint coin, IEnumerable<Vector3> others)
    {
        float height = coin.Object.WorldPosition.Y;
        // The other places are brought to this coin's height, so that only the horizontal distance
        // counts.
        Lay(coin, SpotPlacer.Draw(() => new(Chance.Range(-Reach, Reach), height, Chance.Range(-Reach, Reach)),
            Apart, others.Select(place => place with { Y = height })));
    }

    private static void Lay(PratciseCheckpoint coin, Vector3 place)
    {
        // Keeps the coin's own height, because FairSpot works at height zero.
        coin.Object.WorldPosition = place with { Y = coin.Object.WorldPosition.Y };
        coin.Object.Get<Coin>()?.InitCoin();
    }

    /// <summary>Finds a fair place for a single coin: halfway between the two, or else behind both their backs, or else beyond the rival.</summary>
    private Vector3? FairSpot()
    {
        Vector3 me = Player.Position with { Y = 0 }, him = Rival.Position with { Y = 0 }, middle = Area.Object.WorldPosition with { Y = 0 };
        // Needs no IsFair check for the distance: racers more than 20 apart are both more than 10
        // from the point halfway.
        if (Vector3.Distance(me, him) > FarApart) return (me + him) / 2;
        // The point beyond mirrors the player through the rival: with the player at X 0 and the
        // rival at X 12 it is X 24. It is as far from the rival as the player is, so it fails
        // IsFair when they are less than 10 apart.
        Vector3 myBack = -Player.Object.Forward, hisBack = -Rival.Object.Forward, beyond = 2 * him - me;
        // The lines through both backs may also meet in front of one of them. The dot products
        // only accept a point that lies behind both.
        bool behind = FootballMath.LineLineIntersection(out var meet, me, myBack, him, hisBack)
            && Vector3.Dot(myBack, meet - me) > 0 && Vector3.Dot(hisBack, meet - him) > 0;
        if (behind && IsFair(meet)) return meet;
        return IsFair(beyond) ? beyond : null;

        bool IsFair(Vector3 place) => Vector3.Distance(place, middle) <= Farthest && Vector3.Distance(place, him) >= Apart;
    }

    private bool IsFree(Vector3 place, PratciseCheckpoint coin) =>
        _lying.All(other => other == coin || Vector3.Distance(other.Object.WorldPosition with { Y = 0 }, place) > Beside);

    protected override void Judge()
    {
        // The clock and the rival both wait for the first coin.
        if (Used == 0) return;
        if (RunClock())
        {
            End(Failure.Time);
            return;
        }
        // Keeps the same coin until somebody takes it, so the rival doesn't change his mind every
        // frame.
        _wanted ??= Chance.Pick(_coins);
        Run(Rival, _wanted.Object.WorldPosition);
        Rival.Controller?.SetMaxSpeed(HisPace);
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided) return;
        var place = checkpoint.Object.WorldPosition;
        switch (checkpoint.IntData)
        {
            // The guard itself books the mistake. If that ends the run, Wasted returns false, no
            // other case fits, and the coin stays where it is.
            case False when Is(soccerPlayer, Player) && Wasted(place, Failure.Red): break;
            case Prize when Is(soccerPlayer, Player): Got(place); break;
            case Prize when Is(soccerPlayer, Rival): Lose(place); break;
            default: return;
        }
        // Whoever took it, the rival needs a new choice, since this coin is about to move.
        if (checkpoint == _wanted) _wanted = null;
        // The fair spot is only tried with exactly one real coin. If there is none, or another
        // coin is too close, the draw below keeps clear of the coins and both racers.
        if (_coins is [var only] && checkpoint == only && FairSpot() is { } fair && IsFree(fair, only)) Lay(checkpoint, fair);
        else Lay(checkpoint, _lying.Where(coin => coin != checkpoint).Select(coin => coin.Object.WorldPosition).Append(Player.Position).Append(Rival.Position));
    }

    private void Lose(Vector3 place)
    {
        _his++;
        if (IsScore) Announce(place, PratciseScoreText.Signed(FullPoints), PracticeProps.Red);
        else Announce(place, $"{_his}", PracticeProps.Red, HisTextSize);
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpoint, 0);
        // Only a run without points has the limit on the rival's coins; his tenth ends it.
        if (IsScore) Step();
        else if (_his >= HisLimit) End(Failure.Beaten);
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || checkpoint.IntData != Edge) return;
        if (Is(soccerPlayer, Player)) End(Failure.Border);
        else if (Is(soccerPlayer, Rival)) GivesUp();
    }

    /// <summary>The rival has left the area, so the remaining coins go to the player.</summary>
    private void GivesUp()
    {
        // Leaves the count one short of the full number before success is reported. Without a
        // positive number it is left alone.
        if (Challenge is { NumObjectives: > 0 and var all }) Pratcise.UpdateObjectives(all - 1);
        Success();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        Hold(true);
    }
}
