using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Whoever has been tackled is in nobody's way until he is up again.</summary>
internal sealed class Recovery
{
    private const float IsTackledTimeout = 1, IsFallenTimeout = 4;

    private float _timer;
    private bool _isTackled;

    /// <summary>A slide has felled him.</summary>
    public bool HasFallen { get; set; }

    /// <summary>Says whether it is news.</summary>
    public bool Begin()
    {
        if (_isTackled) return false;
        (_isTackled, _timer) = (true, 0);
        return true;
    }

    /// <summary>Says in one frame that it is over.</summary>
    public bool Ends()
    {
        if (!_isTackled || (_timer += Time.Delta) < (HasFallen ? IsFallenTimeout : IsTackledTimeout)) return false;
        _isTackled = false;
        return true;
    }
}
