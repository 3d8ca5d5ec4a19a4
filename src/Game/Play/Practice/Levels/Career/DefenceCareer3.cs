namespace Vantrel.Kickvale;

/// <summary>
/// The first slide. The game stops next to the opponent and waits for it, until the user has succeeded once. On-screen buttons explain themselves.
/// </summary>
internal sealed class DefenceCareer3 : AgainstDribbler
{
    private const float PaceOfLesson = 0.85f;

    private bool _isTaught;

    protected override float Widest => _isTaught ? 20 : 0;

    protected override void AllowSliding(bool allowed) =>
        Hands.SetupControls(pass: false, shoot: false, special: allowed || !PratciseGame.ByGestures,
            jumpLeft: false, jumpRight: false, move: true, forceSwipeSlide: allowed);

    public override void Adapt() => Restart(first: true);

    public override void Restart(bool first)
    {
        _isTaught = Controls.InRun == PlayStyle.Buttons || Pratcise.ActualObjectives > 0 || Pratcise.IsChallenge;
        base.Restart(first);
        Attacker.Controller?.SetMaxSpeed(_isTaught ? 1 : PaceOfLesson);
        AllowSliding(_isTaught);
    }

    protected override void Judge()
    {
        if (!_isTaught && LessonStep.SlideMeets(Defender, Attacker)) Teach();
        base.Judge();
    }

    private void Teach()
    {
        _isTaught = true;
        AllowSliding(true);
        Lesson.TeachSlide(Defender, Attacker);
    }
}
