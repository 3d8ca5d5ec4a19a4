/*
 * Steers a live match with a routine that waits for one game state after another and acts in
 * between. OnStart starts Produce, which sets IsGiven when the requested moment has come; the
 * moments up to open play end it early, while the later ones go on to Bring. Bring places players
 * and ball or moves the clock, and leaves it to the running game to react. Produce waits for
 * PassHalfTime and Tap to finish, whereas Score runs beside it.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Broadcast;

/// <summary>Takes a running match to the requested moment, pressing keys where necessary.</summary>
internal sealed class Producer : Component, ICue
{
    private const float AtTheFeet = 1.6f;

    public required string Moment { get; init; }
    public bool IsLeft { get; init; }
    public bool IsTop { get; init; }
    public bool IsAfterHalfTime { get; init; }

    public bool IsGiven { get; private set; }
    public void Await() { }

    private static Game Match => Game.Instance!;
    private float Ahead => IsLeft ? -1 : 1;
    /// <summary>
    /// The team on the opposite side plays towards the chosen end: for the left end, that is the
    /// one on the right. It is looked up at each use, not kept, so it follows what TeamOf says at
    /// that time.
    /// </summary>
    private Team Attackers => Match.TeamOf(IsLeft ? FieldSide.Right : FieldSide.Left)!;
    private Team Defenders => Match.OtherTeam(Attackers)!;

    protected override void OnStart() => StartRoutine(Produce());

    private IEnumerator<Wait> Produce()
    {
        while (Match.State is GameState.Unknown) yield return Wait.Frame;
        IsGiven = Moment == "line-up" && Match.State == GameState.MatchPreview;
        if (IsGiven) yield break;
        if (Match.State == GameState.MatchPreview) Match.MatchPreviewFinished(true);
        while (Match.State != GameState.Kickoff) yield return Wait.Frame;
        // The routine still goes on to the tap prompt after this, and the |= there keeps the
        // answer given here.
        IsGiven = Moment == "fly-in";
        while (!Match.WaitForTap) yield return Wait.Frame;
        IsGiven |= Moment == "kick-off";
        if (IsGiven) yield break;
        yield return Wait.For(Tap());
        while (!Match.IsPlaying) yield return Wait.Frame;
        IsGiven = Moment == "play";
        if (IsGiven) yield break;
        yield return Wait.Seconds(1);
        if (IsAfterHalfTime) yield return Wait.For(PassHalfTime());
        // Only the four moments that just set the clock wait for the whistle below; the others go
        // straight on.
        Bring();
        while (Moment is "half-time" or "full-time" or "trophy" or "penalties" && Match.Stopped != Stoppage.Whistle) yield return Wait.Frame;
        // Score waits half a second of its own at the same time, so for a goal the cue falls at
        // about the shot, not half a second after it.
        yield return Wait.Seconds(Moment switch { "goal" or "own-goal" or "near-miss" or "post" => 0.5f, "trophy" => 2, _ => 0 });
        if (Moment == "replay")
        {
            yield return Wait.Seconds(4);
            Match.Show!.ReplayManager.ToggleReplay();
        }
        if (Moment == "penalties")
        {
            // Leave time to read the result.
            yield return Wait.Seconds(3);
            yield return Wait.For(Tap());
        }
        IsGiven = true;
    }

    private static IEnumerator<Wait> PassHalfTime()
    {
        // Moves the clock close to the break. Each tap that follows takes 0.6 s, and the state is
        // looked at again only after it.
        Match.UIGameTime.SetGameTime(44, 50);
        while (!Match.UIGameTime.IsSecondHalf || !Match.IsPlaying) yield return Wait.For(Tap());
        yield return Wait.Seconds(1);
    }

    private static IEnumerator<Wait> Tap()
    {
        yield return Wait.Seconds(0.5f);
        Host.Current.Input.ReportKey(Key.Enter, true);
        yield return Wait.Seconds(0.1f);
        Host.Current.Input.ReportKey(Key.Enter, false);
    }

    private void Bring()
    {
        switch (Moment)
        {
            case "throw-in": Kick(new(Ahead * 34, 0, (IsTop ? 1 : -1) * (PitchSize.TouchLine - 4)), new(0, 0, IsTop ? 30 : -30)); break;
            // The side that kicks is what tells a corner from a goal kick: defenders for the
            // first, attackers for the second. The aim is 30 units on from a point 4 units inside,
            // thus 26 beyond the goal line.
            case "corner": Kick(new(Ahead * (PitchSize.GoalLine - 4), 0, IsTop ? 22 : -22), new(Ahead * 30, 0, 0), by: Defenders); break;
            case "goal-kick": Kick(new(Ahead * (PitchSize.GoalLine - 4), 0, 22), new(Ahead * 30, 0, 0), by: Attackers); break;
            case "goal" or "own-goal" or "replay" or "near-miss" or "post": StartRoutine(Score(Moment == "own-goal")); break;
            case "half-time": Match.UIGameTime.SetGameTime(44, 50); break;
            // The score is set before the clock, so the match has a winner when time runs out.
            // "penalties" leaves the score as it is.
            case "full-time" or "trophy": Match.UIGameScore.SetScore(3, 0); Match.UIGameTime.SetGameTime(89, 50); break;
            case "penalties": Match.UIGameTime.SetGameTime(119, 50); break;
        }
    }

    /// <summary>A player kicks the ball out.</summary>
    private void Kick(Vector3 from, Vector3 way, Team? by = null)
    {
        // The way must not be zero, as it is normalised. For (30, 0, 0) the kicker stands 1.6
        // units behind the ball along x.
        var kicker = (by ?? Attackers).GetKickoffPlayer()!;
        kicker.SetPosition(from - Vector3.Normalize(way) * AtTheFeet, useDefaultY: true);
        kicker.GiveBall(Ball.Instance!);
        kicker.GiveBall(null);
        Ball.Instance!.SetPosition(from, useDefaultY: true);
        Ball.Instance.PassTo(from + way, 0.6f, isThrow: false, updateMarker: false, updateStats: false);
    }

    /// <summary>An attack that ends with a goal.</summary>
    private IEnumerator<Wait> Score(bool isOwn)
    {
        // Both loops squeeze the players towards the goal and leave the first entry of each list
        // alone. At a distance of 50 from the middle, an attacker goes to 48 + 20 = 68 and a
        // defender to 70 + 10 = 80; the limits are 72 and 86.
        foreach (var player in Attackers.Players.Skip(1))
        {
            player!.Position = player.Position with { X = Ahead * Math.Min(72, 48 + MathF.Abs(player.Position.X) * 0.4f) };
        }
        foreach (var player in Defenders.Players.Skip(1))
        {
            // Puts these defenders at least 9 units to one side of the middle. The striker stands
            // and shoots on the other side, so they are out of his line.
            player!.Position = new(Ahead * Math.Min(86, 70 + MathF.Abs(player.Position.X) * 0.2f),
                player.Position.Y, Ahead * MathF.Abs(player.Position.Z) * 0.8f + 9 * Ahead);
        }
        // Placed after the loops, which may move him as well.
        var striker = (isOwn ? Defenders : Attackers).GetKickoffPlayer()!;
        striker.SetPosition(new(Ahead * 74, 0, Ahead * -7), useDefaultY: true);
        striker.Controller!.LookAt(new(Ahead * PitchSize.GoalLine, 0, Ahead * -8));
        striker.GiveBall(Ball.Instance!);
        // The goalkeeper has gone the wrong way.
        Defenders.Brankar!.Position += new Vector3(0, 0, Ahead * 9);
        yield return Wait.Seconds(0.5f);
        // Sideways distance of the target from the middle of the goal. "own-goal" and "replay"
        // share the 9.2 of a plain goal.
        float across = Moment switch { "near-miss" => 13, "post" => PitchSize.GoalWidth / 2 + PitchSize.PostRadius, _ => 9.2f };
        striker.ShootAt(new Vector3(Ahead * (PitchSize.GoalLine + 1), 2.8f, Ahead * -across), 1);
    }
}
