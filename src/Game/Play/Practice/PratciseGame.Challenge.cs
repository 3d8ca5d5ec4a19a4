using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

// Runs that are ranked with stars.
public partial class PratciseGame
{
    /// <summary>The reward for the rank that was reached, and the stars before and after the run.</summary>
    private int _points, _oldStars, _newStars;

    /// <summary>Number of stars earned by the last run.</summary>
    public int Stars => _newStars;

    private bool CountsGoals => ChallengeDef is { } challenge && challenge.HasType(LevelChallengeTypeFlag.Goals);

    /// <param name="IsStep">Whether this is only a step, not the whole attempt.</param>
    /// <param name="IsForced">Whether a success ranks the run at once, and a failure leaves it without stars.</param>
    private readonly record struct Verdict(bool Won, bool IsStep, bool IsForced)
    {
        public bool ForcesWin => Won && IsForced;
        public bool ForcesFail => !Won && IsForced;
    }

    private void ChallengeOver(Verdict verdict, float reward)
    {
        if (ChallengeDef is not { } challenge) return;
        bool isRanked = Count(challenge, verdict) || verdict.ForcesWin;
        if (verdict.ForcesFail) UpdateChallengeStars(fail: true);
        if (!isRanked)
        {
            GoOn(verdict);
            return;
        }
        int stars = verdict.ForcesFail || Misses(challenge, verdict)
            ? 0
            : ChallengeRanks.Stars(challenge, ValueOf(challenge, reward), missed: !verdict.Won);
        if (stars == 0)
        {
            if (challenge.Type == LevelChallengeType.Attempts || !HasAttempts || IsLastAttempt) Lose();
            GoOn(verdict with { Won = false }, verdict.Won && challenge.Type == LevelChallengeType.Score ? Failure.Few : default);
        }
        else if (challenge.Type == LevelChallengeType.Time && HasObjectives && !verdict.IsStep && !IsLastObjective())
        {
            GoOn(verdict);
        }
        else
        {
            Win(challenge, stars);
        }
    }

    /// <summary>In a run against time, each leg that was fast enough counts.</summary>
    private bool IsLastObjective()
    {
        UpdateObjectives(_actualObjectives + 1);
        return _actualObjectives >= _numObjectives;
    }

    private bool HasObjectives => _numObjectives >= 1;
    private bool HasAttempts => _numAttempts >= 1;

    /// <summary>Counts an attempt or a step of it. Returns whether the run should be ranked now.</summary>
    private bool Count(BaseChallengeDefinition challenge, Verdict verdict) =>
        verdict.IsStep ? CountStep(verdict.Won)
            : challenge.Type == LevelChallengeType.Attempts ? CountAttempt(verdict.Won)
            : challenge.Type != LevelChallengeType.Score || CountForPoints(verdict.Won);

    private bool CountStep(bool success)
    {
        bool isRanked = false;
        if (HasObjectives)
        {
            if (success) UpdateObjectives(_actualObjectives + 1);
            isRanked = success && _actualObjectives == _numObjectives;
        }
        else if (HasAttempts)
        {
            isRanked = IsLastAttempt;
            if (!isRanked)
            {
                _actualAttempts++;
                UpdateAttempts();
            }
        }
        UpdateChallengeStars(fail: false);
        return isRanked;
    }

    /// <summary>The run is over as soon as it is won or can't be won any more.</summary>
    private bool CountAttempt(bool success)
    {
        if (success) UpdateObjectives(_actualObjectives + 1);
        if (HasObjectives)
        {
            return IsLastAttempt || _actualObjectives == _numObjectives || IsOutOfReach;
        }
        if (CountsGoals) UpdateChallengeStars(fail: false);
        return IsLastAttempt || (success && !CountsGoals);
    }

    /// <summary>Points are only checked once everything has been done, or can't be done any more.</summary>
    private bool CountForPoints(bool success)
    {
        if (!HasObjectives) return !HasAttempts || IsLastAttempt;
        if (success) UpdateObjectives(_actualObjectives + 1);
        return !success || IsLastAttempt || _actualObjectives >= _numObjectives;
    }

    /// <summary>Whether the run has failed to do what the level asks for, whatever its figures are.</summary>
    private bool Misses(BaseChallengeDefinition challenge, Verdict verdict)
    {
        if (challenge.Type == LevelChallengeType.Attempts)
        {
            return HasObjectives ? _actualObjectives != _numObjectives : HasAttempts && verdict is { Won: false, IsStep: false } && !CountsGoals;
        }
        return challenge.Type == LevelChallengeType.Score && HasObjectives && _actualObjectives < _numObjectives;
    }

    private int ValueOf(BaseChallengeDefinition challenge, float reward)
    {
        if (CountsGoals) return _actualObjectives;
        // A career level has no value of its own, so in a cup its attempts count.
        bool isBorrowed = challenge is CupDefinition { SourceType: LevelSourceType.Basics }
            && challenge.HasType(LevelChallengeTypeFlag.Attempts | LevelChallengeTypeFlag.Objectives);
        return isBorrowed ? _actualAttempts : (int)reward;
    }

    private void Lose()
    {
        _points = 0;
        CompleteProgress(false);
        Send("challenge_fail");
        End();
    }

    private void Win(BaseChallengeDefinition challenge, int stars)
    {
        PlayConfetti();
        Sound?.PlayRandomSoundOfType(SoundType.PratciseSuccess);
        (_points, _newStars) = (ChallengeRanks.Reward(challenge, stars), stars);
        bool isNew = CompleteProgress(true);
        Send("challenge_complete", ("firstRun", isNew), (GameType == GameType.DailyChallenge ? "rank" : "stars", stars));
        if (stars >= 3) CountBestNode();
        Cheer();
        End();
        Show(won: true, SuccessOf(challenge), banner: false);
    }

    private string SuccessOf(BaseChallengeDefinition challenge) =>
        challenge.Type == LevelChallengeType.Attempts && HasObjectives ? CountedSuccess : Loc.Get("pratcise_success");

    /// <summary>Called when the run hasn't ended with this verdict, or was lost with it.</summary>
    /// <param name="why">What was missing, if the last attempt itself was a success.</param>
    private void GoOn(Verdict verdict, Text why = default)
    {
        // A step doesn't need a celebration: the level continues.
        if (verdict is { Won: true, IsStep: true } && !IsOver) return;
        if (verdict.Won) Applaud();
        Show(verdict.Won, verdict.Won ? SuccessOf(ChallengeDef!) : why.Length > 0 ? why : Reason, banner: !verdict.IsStep);
    }

    private void UpdateChallengeStars(bool fail)
    {
        if (ChallengeDef is not { } challenge) return;
        int value = challenge.Type switch
        {
            LevelChallengeType.Time => (int)((challenge.GetRank(0)?.Threshold ?? 0) - ActualTime),
            LevelChallengeType.Score => ActualScore,
            _ when CountsGoals => _actualObjectives,
            _ when HasObjectives => _numObjectives + _actualAttempts - _actualObjectives - 1,
            _ => _actualAttempts,
        };
        Bar.Stars.UpdateIcons(fail ? 0 : ChallengeRanks.Stars(challenge, value, missed: false));
    }
}
