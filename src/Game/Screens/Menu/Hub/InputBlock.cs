using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The one place that knows whether the screens of the menu answer the player, and who keeps them from it. A hold ends when it is given
/// back, and also when its owner sleeps or goes.
/// </summary>
public sealed class InputBlock : Component
{
    private readonly List<Hold> _holds = [];

    /// <summary>What neither hears nor feels while somebody holds it.</summary>
    public required RectTransform Screens { get; init; }

    public bool IsHeld
    {
        get
        {
            _holds.RemoveAll(static hold => !hold.Owner.IsLive);
            return _holds.Count > 0;
        }
    }

    /// <summary>Give it back, or hold it with "using" in a routine: it then ends with the routine, however that ends.</summary>
    public IDisposable By(Component owner)
    {
        var hold = new Hold(this, owner);
        _holds.Add(hold);
        Apply();
        return hold;
    }

    protected override void OnFrame() => Apply();

    private void Apply() => Screens.TakesInput = !IsHeld;

    public override string ToString() => IsHeld ? $"blocked by {string.Join(", ", _holds.Select(hold => hold.Owner))}" : "open";

    private sealed class Hold(InputBlock block, Component owner) : IDisposable
    {
        public Component Owner => owner;

        public void Dispose()
        {
            block._holds.Remove(this);
            block.Apply();
        }
    }
}
