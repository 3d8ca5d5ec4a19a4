namespace Vantrel.Engine.Interface;

/// <summary>A part of the UI that animates itself for a while.</summary>
internal interface IMoving
{
    /// <returns>Whether it is still moving.</returns>
    bool Move(float delta);
}
