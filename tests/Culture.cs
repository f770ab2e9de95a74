using System.Globalization;
using System.Runtime.CompilerServices;

namespace Foothold.Tests;

/// <summary>Tests compare texts, so numbers in them look the same on every machine.</summary>
static class Culture
{
    [ModuleInitializer]
    internal static void Set() =>
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
}
