namespace Vantrel.Kickvale;

/// <summary>Two opponents attack together. Only a slide stops them.</summary>
internal sealed class DefenceCareer4 : PairDefence
{
    protected override void SetUpControls() => Hands.SetupControls(pass: false, shoot: false, special: true, jumpLeft: false, jumpRight: false, move: true);
}
