using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>Lights up while something is inside, and counts entries and exits.</summary>
internal sealed class Zone : Component, ITriggerListener, IDescribesState
{
    private Paint _paint = null!;
    private BoxCollider _box = null!;
    private int _inside;

    /// <summary>Its continuous movement: slide, turn, grow or blink.</summary>
    public Action<GameObject, BoxCollider, float> Habit { get; init; } = (_, _, _) => { };
    public int Came { get; private set; }
    public int Went { get; private set; }

    protected override void OnStart() => (_paint, _box) = (Object.Need<Paint>(), Object.Need<BoxCollider>());

    protected override void OnFrame()
    {
        Habit(Object, _box, Time.Now);
        // There is no exit from a zone that is switched off.
        if (!_box.Enabled) _inside = 0;
        _paint.Color = _inside > 0 ? Palette.Primary : Palette.Energy;
    }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other) => (Came, _inside) = (Came + 1, _inside + 1);
    void ITriggerListener.OnTriggerExit(Collider own, Collider other) => (Went, _inside) = (Went + 1, _inside - 1);

    public void Describe(IDictionary<string, object?> state) => (state["came"], state["went"]) = (Came, Went);
}
