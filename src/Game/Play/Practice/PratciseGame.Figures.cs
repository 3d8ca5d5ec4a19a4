/*
 * Turns the run's numbers into labels, icons and visibility in the bar, and places score texts and
 * confetti in the scene tree. SetUpDisplays takes the limits from the challenge, or else from the
 * level's definition; it must run before the counts are written, because they are formatted
 * against these limits. Score and time updates also refresh the challenge stars. Confetti cannons
 * stay listed until StopAndClearConfetti destroys them.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// The figures in the bar above the level, and the effects above the grass.
public partial class PratciseGame
{
    private const int LastSeconds = 10;

    public float ActualTime { get; private set; }
    public int ActualScore { get; private set; }

    private LevelBar Bar => Screen!.Bar;

    private void SetUpDisplays()
    {
        var challenge = ChallengeDef;
        bool Counts(LevelChallengeTypeFlag flag) => challenge != null && challenge.HasType(flag);
        (_numObjectives, _numAttempts) = challenge != null ? (challenge.NumObjectives, challenge.NumAttempts) : (Def!.NumObjectives, Def.NumAttempts);
        // Without a challenge, objectives and attempts both show; with one, its type flags decide.
        Bar.Objectives.Active = challenge == null || Counts(LevelChallengeTypeFlag.Objectives);
        Bar.Attempts.Active = challenge == null || Counts(LevelChallengeTypeFlag.Attempts);
        Bar.Goals.Active = Counts(LevelChallengeTypeFlag.Goals);
        Bar.Time.Active = Counts(LevelChallengeTypeFlag.Time);
        Bar.Score.Active = Counts(LevelChallengeTypeFlag.Score);
        Bar.Stars.Active = challenge != null;
        if (challenge != null) Bar.Stars.Init(challenge.Type);
        Bar.Hint.Active = true;
    }

    /// <summary>
    /// Goals and objectives share this count, so both labels are written. Unlike score and time, it
    /// leaves the stars alone.
    /// </summary>
    public void UpdateObjectives(int o)
    {
        _actualObjectives = o;
        Bar.Goals.Text = $"{o}";
        Bar.Objectives.Text = LevelBar.Count(o, _numObjectives);
    }

    private void UpdateAttempts() => Bar.Attempts.Text = LevelBar.Count(_actualAttempts, _numAttempts);

    public void UpdateScore(int score)
    {
        // Stored first, because the star update reads it back.
        ActualScore = score;
        Bar.Score.Text = $"{score}";
        UpdateChallengeStars(fail: false);
    }

    /// <summary>Shows the level's clock, as the level counts it.</summary>
    public void UpdateTimer(float timer)
    {
        ActualTime = Math.Max(0, timer);
        Bar.Time.Text = Utils.FormatTime(ActualTime, out int minutes, out int seconds);
        // Within the last minute, even seconds from 10 down to 0 are urgent and odd ones aren't,
        // so the state alternates: 10 on, 9 off, 8 on.
        Bar.Time.IsUrgent = minutes == 0 && seconds <= LastSeconds && seconds % 2 == 0;
        UpdateChallengeStars(fail: false);
    }

    // ---- Above the grass -------------------------------------------------------------------------------------------

    public void CreateScoreText(System.Numerics.Vector3 pos, int score, SKColor color, int size) =>
        CreateScoreText(pos, PratciseScoreText.Signed(score), color, size);

    public void CreateScoreText(System.Numerics.Vector3 pos, string score, SKColor color, int size)
    {
        if (Data != null) Tree.Place(PratciseScoreText.Create(pos, score, color, size));
    }

    private readonly List<Ref<GameObject>> _konfetti = [];

    /// <summary>Fires confetti on both sides of the successful player.</summary>
    private void PlayConfetti()
    {
        const float aside = 13, ahead = 6;
        // Without a controlled player, the cannons stand around the origin.
        var place = ControlledPlayer?.Position ?? default;
        var kit = _kit;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // With the player at x = 20, the cannons stand at 7 and 33, turned by -14 and 14 to
            // mirror each other.
            var cannon = Tree.Place(Festival.Cannon(place + new System.Numerics.Vector3(side * aside, 0, ahead),
                new(0, 0, side * 14), kit?.Paper.First ?? Palette.Primary, kit?.Paper.Second ?? Palette.Coins));
            foreach (var part in cannon.Components.OfType<Engine.View.ParticleSystem>()) part.Play();
            _konfetti.Add(cannon);
        }
    }

    private void StopAndClearConfetti()
    {
        // A reference whose cannon is already gone gives null and is skipped.
        foreach (var cannon in _konfetti) cannon.Value?.Destroy();
        _konfetti.Clear();
    }
}
