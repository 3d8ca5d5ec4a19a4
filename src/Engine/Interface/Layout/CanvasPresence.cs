namespace Vantrel.Engine.Interface;

/// <summary>Tells the interface of a host which canvases live.</summary>
internal sealed class CanvasPresence : Component
{
    protected internal override void OnEnabled() => Host.Current.System<InterfaceSystem>().Join((Canvas)Object);
    protected internal override void OnDisabled() => Host.Current.System<InterfaceSystem>().Leave((Canvas)Object);
}
