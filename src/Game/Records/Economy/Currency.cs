using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The player's coins. A change is saved at the end of the frame, together with everything else that changed in it.</summary>
public sealed class Currency
{
    public const string CurrencyKey = "currencyKey";

    private static readonly HostLocal<Currency> s_instance = new(() => new());

    private readonly SecureData _purse = SecureData.Instance;

    private Currency()
    {
        if (_purse.Find(CurrencyKey, out int coins)) Coins = coins;
        else Save();
    }

    public static Currency Instance => s_instance.Value;
    public static bool HasInstance => s_instance.IsMade;

    public int Coins { get; private set; }
    /// <summary>There are unsaved changes.</summary>
    public bool IsDirty => _purse.IsDirty;

    /// <summary>Adds or removes coins; check the balance before removing.</summary>
    public void UpdateByValue(int sum)
    {
        Coins = (int)Math.Min((long)Coins + sum, int.MaxValue);
        _purse.SetInt(CurrencyKey, Coins);
    }

    /// <summary>Saves at once.</summary>
    public bool Save()
    {
        _purse.SetInt(CurrencyKey, Coins);
        return _purse.Save();
    }
}
