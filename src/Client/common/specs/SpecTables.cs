namespace Foothold.Client;

/// <summary>All tables together.</summary>
static class SpecTables
{
    /// <summary>Read as rows before the village opens: better to hear of a damaged one then than in the middle.</summary>
    static readonly Dictionary<string, Action> readers = new()
    {
        ["SpecBuilding"] = SpecBuilding.InitSpec,
        ["SpecUnit"] = SpecUnit.InitSpec,
        ["SpecSkill"] = SpecSkill.InitSpec,
        ["SpecShip"] = SpecShip.InitSpec,
        ["SpecParts"] = SpecParts.InitSpec,
        ["SpecMaterial"] = SpecMaterial.InitSpec,
        ["SpecEquipParts"] = SpecEquipParts.InitSpec,
        ["SpecUpgradeParts"] = SpecUpgradeParts.InitSpec,
        ["SpecVars"] = SpecVars.InitSpec,
        ["SpecLeague"] = SpecLeague.InitSpec,
        ["SpecLevelup"] = SpecLevelup.InitSpec,
        ["SpecPvpSteal"] = SpecSteal.Init,
        ["SpecRewardTransport"] = SpecExplore.InitSpec,
    };

    /// <summary>What no village can do without.</summary>
    static readonly string[] needed = [.. readers.Keys, "SpecLanguage", "SpecNationShopList"];

    static int count;

    /// <summary>Where each game keeps its own copy of a table.</summary>
    public static int Number() => Interlocked.Increment(ref count);

    /// <summary>Reads a table that has just come. One that nobody here reads as rows is fine.</summary>
    public static bool CanRead(string name)
    {
        try
        {
            readers.GetValueOrDefault(name)?.Invoke();
            return true;
        }
        catch (Exception e) when (e is InvalidDataException or InvalidOperationException)
        {
            return false;
        }
    }

    /// <summary>The first table without which there is no village, and which the server hasn't named.</summary>
    public static string? FirstMissing => Array.Find(needed, name => qz_bundlemanager.GetCachedSpec(name) is null);

    /// <summary>After the tables have come: whoever read an older text reads again.</summary>
    public static void ForgetChanged()
    {
        foreach (var table in Launch.Now.loadedTables)
            table.ForgetIfChanged();
        // Both were made from rows that may have changed
        SpecSpy.Forget();
        SpecShip.ForgetOrder();
    }
}
