using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Decides whether the menu accepts input, and keeps track of who is blocking it. A block ends when it is released, and also when its
/// owner is disabled or destroyed.
/// </summary>
public sealed class InputBlock : Component
{
    private readonly List<Hold> _holds = [];

    /// <summary>The screens that ignore input while there is a block.</summary>
    public required RectTransform Screens { get; init; }

    public bool IsHeld
    {
        get
        {
            _holds.RemoveAll(static hold => !hold.Owner.IsLive);
            return _holds.Count > 0;
        }
    }

    /// <summary>Dispose the result, or use "using" in a routine: the block then ends with the routine, however that ends.</summary>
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
