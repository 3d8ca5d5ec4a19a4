using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The player's coins. Every change is saved at once.</summary>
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
    /// <summary>The last save failed.</summary>
    public bool IsDirty { get; private set; }
    public DataEncryptorResponse LoadResponse => _purse.LoadResponse;

    /// <summary>Adds coins, or takes them; whoever takes looks first whether there are enough.</summary>
    public void UpdateByValue(int sum)
    {
        Coins = (int)Math.Min((long)Coins + sum, int.MaxValue);
        Save();
    }

    public bool Save()
    {
        _purse.SetInt(CurrencyKey, Coins);
        IsDirty = !_purse.Save();
        return !IsDirty;
    }
}
