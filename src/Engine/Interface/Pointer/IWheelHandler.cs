namespace Vantrel.Engine.Interface;

public interface IWheelHandler
{
    void OnWheel(Pointer pointer);
}
