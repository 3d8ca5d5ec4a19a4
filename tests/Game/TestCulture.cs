using System.Globalization;
using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Tests;

internal static class TestCulture
{
    /// <summary>All tests run with a culture that has a decimal comma and a different capital "i": files must not depend on the user's culture.</summary>
    [ModuleInitializer]
    internal static void Set() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = new("tr-TR");
}
