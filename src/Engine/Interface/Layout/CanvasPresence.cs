namespace Vantrel.Engine.Interface;

/// <summary>Registers its canvas with the host's UI while it is active.</summary>
internal sealed class CanvasPresence : Component
{
    protected internal override void OnEnabled() => Host.Current.System<InterfaceSystem>().Join((Canvas)Object);
    protected internal override void OnDisabled() => Host.Current.System<InterfaceSystem>().Leave((Canvas)Object);
}
