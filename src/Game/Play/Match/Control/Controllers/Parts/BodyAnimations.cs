using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>Celebrations, disappointment and other full-body animations for when play has stopped.</summary>
internal sealed class BodyAnimations(AnimatorParameters values)
{
    private const int None = -1, Trophy = 5, Stretches = 3;

    private bool _waits;

    /// <summary>Ends a celebration first: his team may have scored in the last second and lost all the same.</summary>
    public void Weep(int number, float offset)
    {
        EndJoy();
        values[AnimationOffset] = offset;
        values[Other] = number;
    }

    public void HoldTrophy(bool hold) => values[Other] = hold ? Trophy : None;
    public void Stretch(bool stretch) => values[Other] = stretch ? ShowChance.Range(0, Stretches) : None;
    public void Calm() => values[Other] = None;

    /// <summary>Gets up first if his team has just conceded a goal.</summary>
    public void Rejoice(int number, float offset)
    {
        Calm();
        values[AnimationOffset] = offset;
        values[CelebrationNumber] = number;
        values[Celebration] = true;
    }

    public void EndJoy()
    {
        values[Celebration] = false;
        values[CelebrationNumber] = None;
        values[AnimationOffset] = 0;
    }

    /// <summary>A player who is still sliding celebrates once he has come to rest, unless he is stopped before.</summary>
    public IEnumerator<Wait> RejoiceAfter(Func<bool> slides, float offset)
    {
        _waits = true;
        return Await(slides, offset);
    }

    private IEnumerator<Wait> Await(Func<bool> slides, float offset)
    {
        do yield return Wait.Frame;
        while (_waits && slides());
        if (!_waits) yield break;
        Rejoice(0, offset);
        _waits = false;
    }

    public void StopWaiting() => _waits = false;
}
