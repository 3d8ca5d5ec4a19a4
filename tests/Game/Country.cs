using System.Globalization;
using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Tests;

internal static class Country
{
    /// <summary>Everything is tested where numbers have a comma and "i" has another capital: what the game reads and saves must not follow the player's country.</summary>
    [ModuleInitializer]
    internal static void Move() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = new("tr-TR");
}
