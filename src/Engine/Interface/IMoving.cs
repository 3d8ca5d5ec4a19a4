namespace Vantrel.Engine.Interface;

/// <summary>Part of the interface that moves for a while on its own.</summary>
internal interface IMoving
{
    /// <returns>Whether it goes on.</returns>
    bool Move(float delta);
}
