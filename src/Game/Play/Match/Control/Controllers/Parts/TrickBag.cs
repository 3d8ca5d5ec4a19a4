using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>His tricks: never the same one twice in a row, and in a match not one straight after another.</summary>
internal sealed class TrickBag
{
    private const int Tricks = 5;

    private float _rest;
    private int _last;
    private bool _isTired;

    /// <summary>Whether he is performing one.</summary>
    public bool IsOpen { get; private set; }
    public bool IsReady => !IsOpen && !_isTired;

    /// <summary>The number of the next trick, or null if he can't perform one now.</summary>
    /// <param name="goesOn">Whether he wants to get past someone, so that he mustn't turn back.</param>
    /// <param name="mayShoot">Whether he may want to shoot at any moment, so that the ball has to stay on the ground.</param>
    public int? Draw(bool goesOn, bool mayShoot)
    {
        if (!IsReady) return null;
        IsOpen = true;
        int trick;
        do trick = Chance.Range(0, Tricks);
        while (trick == _last || (goesOn && trick == PlayerMoves.DragTurn) || (mayShoot && trick == PlayerMoves.Rainbow));
        return _last = trick;
    }

    public void Close(bool tires)
    {
        if (!IsOpen) return;
        IsOpen = false;
        _isTired = tires;
        _rest = 0;
    }

    public void Rest()
    {
        if (_isTired && (_rest += Time.Delta) >= Core.TrickCooldown) _isTired = false;
    }
}
