namespace Vantrel.Engine.Interface;

/// <summary>A control that takes all keys for itself, until it gives them back.</summary>
internal interface IKeyTaker
{
    void TakeKeys(InputState input);
    /// <summary>The player pressed something else.</summary>
    void LoseKeys();
}
