namespace Vantrel.Kickvale;

/// <summary>Two opponents attack together, and everything is allowed.</summary>
internal sealed class DefenceCareer5 : PairDefence
{
    protected override void SetUpControls() => Hands.SetupControls(pass: false, shoot: true, special: true, jumpLeft: false, jumpRight: false, move: true);
}
