namespace Foothold.Client;

/// <summary>Knows which nation owns the field, which one attacks it, and which pictures that requires.</summary>
static partial class FieldScene
{
    sealed class SessionState
    {
        public string[] pictures = [];
        public string? attackers;
        public string Side = "U";
        public Landscape? ground;
    }

    const int HeadFrames = 3;

    /// <summary>Shots, explosions and fires, and the carriers of troops.</summary>
    // csharpier-ignore
    static readonly string[] battlePictures =
    [
        "muzzle-rifle", "muzzle-cannon", "tracer", "shell", "missile", "trail", "hit-earth", "blast-small", "blast-medium",
        "blast-large", "fire", "burning", "smoke-thin", "smoke-column", "scorch", "flame-cone", "heal", "stun", "ship-gun",
        "ship-wake", "foam", "footprints", "healed", "hit-stone", "hit-metal", "smoke-screen", "poison", "collapse", "dust",
        "stunned", "chimney", "move-marker", "target-ring", "target-arrow", "track-marks", "wheel-marks", "target-red",
        "target-yellow", "target-green", "cargo-0", "u-landing-craft", "g-landing-craft", "u-parachute", "g-parachute",
        "u-heavy-parachute", "g-heavy-parachute",
    ];

    static readonly string[] scaffolds = ["scaffold-2", "scaffold-3"];
    static ref string[] pictures => ref Session.Now.Of<SessionState>().pictures;
    static ref string? attackers => ref Session.Now.Of<SessionState>().attackers;

    /// <summary>The letter of the nation whose base the field is.</summary>
    public static ref string Side => ref Session.Now.Of<SessionState>().Side;

    /// <summary>The letter of the nation that attacks it.</summary>
    public static string Attackers => attackers ?? Nations.Own;

    /// <param name="data">The owner's data, including everything on the field.</param>
    /// <param name="isBattle">Whether the player's own troops are coming, too.</param>
    public static void Prepare(string sceneName, Json data, bool isBattle)
    {
        var nation = data.User.Nation;
        // A stage has no owner: there the player meets the other nation
        Side =
            nation.Contains('G') ? "G"
            : nation.Contains('U') ? "U"
            : Nations.Other;
        attackers = null;
        var names = new HashSet<string>(scaffolds);
        foreach (var record in data.Buildings)
            Add(names, UserData.RowOf(record.BuildingType), record.Level, isBattle);
        foreach (var record in data.Obstacles)
            Add(names, UserData.RowOf(record.Has("spec_bld_id") ? record.BuildingType : record["id"].Int), 1, isBattle);
        names.UnionWith(ArmyModels.Pictures(data, isBattle));
        if (isBattle)
        {
            names.UnionWith(ArmyModels.Pictures(UserData.instance!.GetData(), isBattle));
            names.UnionWith(battlePictures);
        }
        else if (sceneName == Village)
            names.UnionWith(VillageLife.Pictures);
        pictures = [.. names];
        Log.Debug($"{sceneName} needs {pictures.Length} pictures");
    }

    /// <summary>Prepares the field of a replay in the same way.</summary>
    public static void Prepare(
        string side,
        string attackers,
        IEnumerable<(SpecBuilding.Info Row, int Level)> buildings,
        IEnumerable<SpecUnit.Info> units,
        IEnumerable<SpecShip.Info> ships
    )
    {
        Side = side;
        FieldScene.attackers = attackers;
        var names = new HashSet<string>([.. battlePictures, .. scaffolds]);
        foreach (var (row, level) in buildings)
            Add(names, row, level, isBattle: true);
        foreach (var name in units.Select(row => PictureNames.Of(row.art, row.nation, side)))
        {
            names.Add(name);
            names.Add(PictureNames.ShadowOf(name));
        }
        names.UnionWith(ships.Select(row => PictureNames.Of(row.art, row.nation, side)));
        pictures = [.. names];
    }

    static void Add(HashSet<string> names, SpecBuilding.Info? row, int level, bool isBattle)
    {
        if (row is null)
            return;
        var walls = PictureNames.Walls(row, level);
        names.Add(walls);
        if (isBattle)
        {
            names.Add($"{walls}-hurt");
            names.UnionWith(BuildingModels.Ruins(row));
        }
        if (row.attackable)
            names.UnionWith(Enumerable.Range(0, isBattle ? HeadFrames : 1).Select(shot => PictureNames.Head(row, shot)));
        if (BuildingModels.Floor(row) is { } floor)
            names.Add(floor);
        if (row.ex_type == SpecBuilding.exType.RMO)
            names.UnionWith(BuildingModels.WildLooks(row));
        if (row.ex_type == SpecBuilding.exType.TRD && !isBattle)
            names.UnionWith(BuildingExplore.Pictures);
    }
}
