using System.Globalization;
using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Tests;

internal static class Country
{
    /// <summary>All tests run with a culture that has a decimal comma and a different capital "i": files must not depend on the user's culture.</summary>
    [ModuleInitializer]
    internal static void Move() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = new("tr-TR");
}
