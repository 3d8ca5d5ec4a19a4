using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A player who has been tackled doesn't block anyone until he is back on his feet.</summary>
internal sealed class Recovery
{
    private const float IsTackledTimeout = 1, IsFallenTimeout = 2.5f;

    private float _timer;
    private bool _isTackled;

    /// <summary>Whether a slide has knocked him down.</summary>
    public bool HasFallen { get; set; }

    public bool IsOn => _isTackled;

    /// <summary>Returns false if he was already recovering.</summary>
    public bool Begin()
    {
        if (_isTackled) return false;
        (_isTackled, _timer) = (true, 0);
        return true;
    }

    /// <summary>Returns true once, in the frame in which he has recovered.</summary>
    public bool Ends()
    {
        if (!_isTackled || (_timer += Time.Delta) < (HasFallen ? IsFallenTimeout : IsTackledTimeout)) return false;
        _isTackled = false;
        return true;
    }
}
