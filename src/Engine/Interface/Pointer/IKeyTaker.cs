namespace Vantrel.Engine.Interface;

/// <summary>A control that takes all key input until it releases it.</summary>
internal interface IKeyTaker
{
    void TakeKeys(InputState input);
    /// <summary>Called when the player presses something else.</summary>
    void LoseKeys();
}
