/*
 * Lets a class react to the wheel through the pointer it receives.
 */
namespace Vantrel.Engine.Interface;

internal interface IWheelHandler
{
    void OnWheel(Pointer pointer);
}
