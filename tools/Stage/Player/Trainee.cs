using System.Globalization;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player;

/// <summary>
/// Plays a level from its first text to its result, repeatedly: reads the text, continues, plays an attempt following a plan, and tries
/// again. Records every verdict.
/// </summary>
public sealed class Trainee : Component, IDescribesState
{
    private const int Reads = 50, GivesUp = 60 * 150, LosesPatience = 60 * 300;

    private readonly List<string> _runs = [];
    private readonly Queue<bool> _wishes = new();
    private LevelPlan? _plan;
    private PratciseData? _learnt;
    private int _waited, _attempts, _won, _frames, _objectives;
    private bool _playing, _wish;

    public required Way Way { get; init; }
    /// <summary>The intended result of each run: "win", "lose", or "mix" for a failure before each success.</summary>
    public required string[] Runs { get; init; }

    public Skill Skill { get; init; } = Skill.Sure;

    /// <summary>After the last run, leave the level instead of ending the program.</summary>
    public bool Leaves { get; init; }

    private static PratciseGame? Level => PratciseGame.Instance;
    private Fingers Hands => Host.Current.System<Fingers>();
    private string Wish => Runs[Math.Min(_runs.Count, Runs.Length - 1)];

    // He reacts to what the previous frame showed.
    public override int Order => -100;

    protected override void OnFrame()
    {
        Hands.Way = Way;
        if (Level is not { Data: { } data, Screen: { } screen } level || screen.Curtain.IsDown) return;
        if (++_frames > LosesPatience) Finish("gave up");
        if (!screen.Result.IsHidden)
        {
            ReadResult(level);
            return;
        }
        if (level.WaitForTap || level.IsHintShown)
        {
            if (_playing && level.WaitForTap) EndAttempt(level);
            else if (_playing) Hands.Rest();
            if (++_waited % Reads == 0 && !Hands.IsBusy) Hands.GoOn();
            return;
        }
        if (data.IsDecided) return;
        if (!_playing) BeginAttempt(level);
        _plan!.Age++;
        // A slower player looks up less often.
        if (_wish && level.Moment == Moment.Open && _plan.Age % Skill.Looks != 0) return;
        if (_wish) _plan.Win();
        else _plan.Lose();
        if (_plan.Age > GivesUp) Finish("nothing ends the attempt");
    }

    private void BeginAttempt(PratciseGame level)
    {
        if (_learnt != level.Data) _plan = null;
        _learnt = level.Data;
        if (Skill.OnlyPresses) _plan ??= new OnePressPlan();
        _plan ??= LevelPlan.For(level.Def!.Data) ?? LevelPlan.For(level.Data!.GetType().Name)
            ?? throw new InvalidOperationException($"There is no plan for {level.Def.Data}.");
        (_playing, _waited, _plan.Age, _plan.Hands, _objectives) = (true, 0, 0, Hands, level.ActualObjectives);
        _wish = Wish == "win" || (Wish == "mix" && _attempts % 2 == 1);
        // To lose, he does not wait.
        _plan.Skill = Hands.Skill = _wish ? Skill : Skill.Sure;
        _attempts++;
        _plan.Begin();
    }

    private void EndAttempt(PratciseGame level)
    {
        _playing = false;
        Hands.Rest();
        bool won = level.ActualObjectives > _objectives || level is { IsChallenge: true, Stars: > 0 };
        if (won) _won++;
        if (won != _wish) _wishes.Enqueue(won);
    }

    private void ReadResult(PratciseGame level)
    {
        if (_playing) EndAttempt(level);
        if (++_waited % (2 * Reads) != 0) return;
        // Clumsy fingers have paused the level. Enter could press "Leave" and "No" in turn forever.
        if (level.Screen!.Result.PauseMode)
        {
            Hands.Press(Key.Escape);
            return;
        }
        string seconds = (_frames / 60f).ToString("0", CultureInfo.InvariantCulture);
        _runs.Add($"{level.Def!.Data} by {Way}, wished {Wish}: "
            + $"{(level.IsChallenge ? $"{(level.Screen!.Result.IsRetryOffered ? "lost" : "won")} with {level.ActualScore} points, " : "")}"
            + $"{_won} of {_attempts} attempts, {seconds} s{Rank(level)}"
            + $"{(_wishes.Count > 0 ? $", {_wishes.Count} not as wished" : "")}");
        (_attempts, _won, _frames, _waited, _plan, _learnt) = (0, 0, 0, 0, null, null);
        _wishes.Clear();
        if (_runs.Count >= Runs.Length && !Leaves) Host.Current.Quit();
        else if (_runs.Count >= Runs.Length || level.Screen!.Result.IsRetryOffered) Hands.Accept();
        else level.RestartClicked();
    }

    /// <summary>The result of a challenge.</summary>
    private static string Rank(PratciseGame level)
    {
        if (level.ChallengeDef is not { } challenge) return "";
        float reached = challenge.HasType(LevelChallengeTypeFlag.Goals) ? level.ActualObjectives : level.Data!.GetReward();
        return FormattableString.Invariant($", {level.Stars} stars for {reached:0.0}");
    }

    private void Finish(string why)
    {
        _runs.Add($"{Level!.Def!.Data} by {Way}: {why} in attempt {_attempts}");
        Host.Current.Quit();
    }

    public void Describe(IDictionary<string, object?> state)
    {
        for (int i = 0; i < _runs.Count; i++) state[$"run {i + 1}"] = _runs[i];
    }
}
