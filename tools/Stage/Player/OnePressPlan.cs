using Vantrel.Engine;

namespace Vantrel.Stage.Player;

/// <summary>Plays any level with the shoot key alone.</summary>
internal sealed class OnePressPlan : LevelPlan
{
    private const int Held = 30, Apart = 90, First = 20;

    public override void Win()
    {
        if (Age % Apart == First) Hands.Press(Key.K, Held);
    }

    public override void Lose() => Win();
}
