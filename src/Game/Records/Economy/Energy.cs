using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The energy that levels and matches cost. It refills point by point, even while the game is closed.</summary>
public sealed class Energy
{
    public const string EnergyKey = "energyKey";
    public const string TimerKey = "energyTimer";
    public const string RefillKey = "energy_refill";
    /// <summary>Bought points may exceed the cap, but not this limit.</summary>
    private const int MaxEnergy = 999999;

    private static readonly HostLocal<Energy> s_instance = new(() => new());

    private readonly SecureData _purse = SecureData.Instance;
    private readonly int _refillCycle = RemoteConfig.Instance.GetInt(RefillKey, Core.EnergyRefillCycle);
    /// <summary>When the current refill interval began.</summary>
    private DateTimeOffset _lastRefill = Time.Utc;

    private Energy()
    {
        if (_purse.Find(EnergyKey, out int energy))
        {
            EnergyCount = Math.Min(energy, MaxEnergy);
            if (GameData.GetTime(TimerKey, out var lastRefill)) _lastRefill = lastRefill;
            else Store();
            RefillFromTimer(out _, save: true);
        }
        else
        {
            EnergyCount = EnergyCap;
            Save();
        }
    }

    public static Energy Instance => s_instance.Value;

    public int EnergyCap => 30;
    public int EnergyCount { get; private set; }
    public bool IsCapped => EnergyCount >= EnergyCap;
    /// <summary>Seconds per point.</summary>
    public int EnergyRefillCycle => _refillCycle > 0 ? _refillCycle : Core.EnergyRefillCycle;

    private int NextRefillSeconds => IsCapped ? 0 : (int)Math.Ceiling(EnergyRefillCycle - (Time.Utc - _lastRefill).TotalSeconds);

    /// <summary>Adds the points refilled since the last call. Returns whether there were any. Menus call this regularly.</summary>
    /// <param name="nextRefillSeconds">Seconds until the next point; 0 if the energy is full.</param>
    public bool IsRefilling(out int nextRefillSeconds, out int count)
    {
        bool came = RefillFromTimer(out count, save: true);
        if (came) Host.Current.Services.Analytics.Send("energy_refilled", ("time", Time.Local.DateTime));
        nextRefillSeconds = NextRefillSeconds;
        return came;
    }

    /// <summary>Adds the points refilled since the last call.</summary>
    public bool RefillFromTimer(out int count, bool save)
    {
        count = 0;
        var now = Time.Utc;
        if (_lastRefill > now)
        {
            // The clock was set back: restart the refill interval instead of waiting for the old time to return, and save that, or
            // every start would restart it.
            _lastRefill = now;
            Store();
        }
        if (IsCapped) _lastRefill = now;
        int room = EnergyCap - EnergyCount;
        double cycles = (now - _lastRefill).TotalSeconds / EnergyRefillCycle;
        if (room <= 0 || cycles < 1) return false;

        count = (int)Math.Min(cycles, room);
        EnergyCount += count;
        _lastRefill = IsCapped ? now : _lastRefill.AddSeconds((double)count * EnergyRefillCycle);
        if (save) Store();
        return true;
    }

    /// <summary>Adds points, or removes them; check the balance before removing.</summary>
    public void UpdateByValue(int sum)
    {
        if (IsCapped) _lastRefill = Time.Utc;
        EnergyCount = Math.Min(EnergyCount + sum, MaxEnergy);
        RefillFromTimer(out _, save: false);
        Store();
    }

    public int TimeUntilFull() => IsCapped ? 0 : NextRefillSeconds + EnergyRefillCycle * (EnergyCap - EnergyCount - 1);

    /// <summary>Saves at once.</summary>
    public bool Save()
    {
        Store();
        return _purse.Save();
    }

    /// <summary>Schedules a save at the end of the frame.</summary>
    private void Store()
    {
        _purse.SetInt(EnergyKey, EnergyCount);
        GameData.SetTime(TimerKey, _lastRefill);
    }
}
