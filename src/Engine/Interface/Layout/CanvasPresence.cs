namespace Vantrel.Engine.Interface;

/// <summary>Registers its canvas with the host's UI while it is active.</summary>
internal sealed class CanvasPresence : Component
{
    protected internal override void OnEnabled()
    {
        var canvas = (Canvas)Object;
        canvas.Appear();
        Host.Current.System<InterfaceSystem>().Join(canvas);
    }

    protected internal override void OnDisabled() => Host.Current.System<InterfaceSystem>().Leave((Canvas)Object);
}
