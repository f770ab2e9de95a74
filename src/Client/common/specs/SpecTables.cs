using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>The list of all tables, with what applies to all of them.</summary>
static class SpecTables
{
    /// <summary>The tables are the same objects for all games, but each game reads its own rows.</summary>
    internal sealed class GameState
    {
        public readonly HashSet<ISpecTable> loaded = [];
        public readonly object?[] copies = new object?[100];
    }

    /// <summary>
    /// The tables that are parsed before the village opens: better to find a damaged one then than in the middle of the game.
    /// </summary>
    static readonly FrozenDictionary<string, Action> readers = new Dictionary<string, Action>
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
    }.ToFrozenDictionary();

    /// <summary>The tables that the village can't do without: if one is missing, it never finishes loading.</summary>
    internal static readonly string[] needed =
    [
        .. readers.Keys,
        "SpecAchievement",
        "SpecAdmobBoxList",
        "SpecAdmobRewardList",
        "SpecLanguage",
        "SpecNationShopList",
        "SpecRewardList",
        "SpecSeasonRwd",
        "SpecStatus",
        "SpecStoreItems",
        "SpecStoreList",
        "SpecStorePackage",
    ];

    static int count;

    /// <summary>Returns the number under which each game keeps its own copy of a table.</summary>
    public static int NextNumber() => Interlocked.Increment(ref count);

    /// <summary>
    /// Whether a table that has just arrived can be parsed. A table that nothing here parses counts as readable.
    /// </summary>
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

    /// <summary>The first table that the village needs but the server hasn't listed.</summary>
    public static string? FirstMissing => Array.Find(needed, name => qz_bundlemanager.GetCachedSpec(name) is null);

    /// <summary>Called after the tables have arrived: whatever was read from an older text is read again.</summary>
    public static void ForgetChanged()
    {
        foreach (var table in World.Current.Of<GameState>().loaded)
            table.ForgetIfChanged();
        // Both were built from rows that may have changed
        SpecSpy.Forget();
        SpecShip.ForgetOrder();
    }
}
