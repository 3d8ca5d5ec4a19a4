namespace Vantrel.Kickvale;

/// <summary>Two opponents attack together. Only a tackle stops them.</summary>
internal sealed class DefenceCareer2 : PairDefence
{
    protected override void SetUpControls() => Hands.SetupControls(pass: false, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: true);
}
