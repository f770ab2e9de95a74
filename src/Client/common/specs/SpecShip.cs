namespace Foothold.Client;

public abstract partial class SpecShip : ShipTable
{
    sealed class GameState
    {
        public Info[]? all;
    }

    public sealed class Info : ShipRow
    {
        /// <summary>Creates the empty row that lookups return if they find no ship.</summary>
        public Info() { }

        public Info(Json row)
            : base(row) { }
    }

    static readonly SpecTable<Info[]> table = new("SpecShip", json => TableReader.Rows(json, row => new Info(row)));
    static ref Info[]? all => ref World.Current.Of<GameState>().all;

    public static void InitSpec() => _ = table.Content;

    internal static void ForgetOrder() => all = null;

    public static Info GetSpecWithId(int shipId)
    {
        Log.Debug($"shipId :: {shipId}");
        return table.Content[shipId];
    }

    public static Info GetSpec(int id) => Array.Find(table.Content, row => row.id == id) ?? new();

    public static int GetSpecCount() => table.Content.Length;

    public static List<Info> GetSpecNation(string nation) =>
        [.. table.Content.Where(row => row.nation?.Contains(nation, StringComparison.Ordinal) == true)];

    /// <summary>Returns the ship that a nation begins with: the first lessons are about it.</summary>
    public static int FirstOf(string? nation) => nation?.Contains('U') == true ? 0 : 8;

    /// <summary>Both fleets, the player's own nation first. The order of the first call is kept until the game ends.</summary>
    public static Info[] GetAllSpecs() => all ??= [.. GetSpecNation(Nations.Own), .. GetSpecNation(Nations.Other)];

    /// <summary>The building level that a ship still requires; -1 if the given level is enough.</summary>
    public static int NeedNavLevel(int specId, int lv) => lv < table.Content[specId].maxLevel[0] ? table.Content[specId].maxLevel[0] : -1;
}
