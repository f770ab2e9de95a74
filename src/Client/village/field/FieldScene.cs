namespace Foothold.Client;

/// <summary>
/// The fields that can be played on. Before one is loaded somebody says what will stand on it, so that all of its pictures are
/// in memory when it is seen.
/// </summary>
static class FieldScene
{
    /// <summary>Scenes and their grounds.</summary>
    static readonly (string Scene, string Ground)[] fields =
    [
        ("MyVillage", "home"),
        ("Tutorial", "coast"),
        ("StageCoast", "coast"),
        ("StageRiver", "river"),
        ("StagePlain", "plain"),
    ];

    static readonly Vector3 looksFrom = new(0, 0, 26);
    const int HeadFrames = 3;
    static string[] pictures = [];
    static Landscape? ground;

    /// <summary>The letter of the nation whose base the field is.</summary>
    public static string Side { get; private set; } = "U";

    static string? guests;

    /// <summary>The letter of the nation that attacks it.</summary>
    public static string Guests => guests ?? (UserData.instance.OrNone()?.MyNation().Contains('G') == true ? "G" : "U");

    public static bool Has(string scene) => fields.Any(field => field.Scene == scene);

    /// <summary>Along the jetties of the harbour.</summary>
    public static readonly Vector3[] Berths = [new(12.9f, 0, -31.5f), new(18.2f, 0, -31.5f), new(22.8f, 0, -31.5f), new(28.1f, 0, -31.5f)];

    public static void Register(World world)
    {
        world.Scenes.Add("Default", Headquarters.Build);
        foreach (var (scene, name) in fields)
            world.Scenes.Add(
                scene,
                () => Build(name),
                progress => (ground = new(Path.Combine(Game.Content, "fields"), name)).Prepare(world.Sprites, pictures, progress)
            );
    }

    /// <param name="data">Whose base it is, and what stands there.</param>
    /// <param name="isBattle">The player's own troops come, too.</param>
    public static void Prepare(string sceneName, Json data, bool isBattle)
    {
        Side =
            data["user"]["nation"].Text.Contains('G') ? "G"
            : data["user"]["nation"].Text.Contains('U') ? "U"
            : UserData.instance!.MyNation().Contains('U') ? "G"
            : "U";
        guests = null;
        var names = new HashSet<string> { "scaffold-2", "scaffold-3" };
        foreach (var record in data["building"])
            Add(names, UserData.RowOf(record["spec_bld_id"].Int), record["lv"].Int, isBattle);
        if (!isBattle && fields.Any(field => field == (sceneName, "home")))
            names.UnionWith(VillageLife.Pictures);
        names.UnionWith(ArmyModels.Pictures(data, isBattle));
        if (isBattle)
            names.UnionWith([.. ArmyModels.Pictures(UserData.instance!.GetData(), isBattle), .. BattlePictures]);
        foreach (var record in data["user_vill_obj"])
            Add(names, UserData.RowOf((record.Has("spec_bld_id") ? record["spec_bld_id"] : record["id"]).Int), 1, isBattle);
        pictures = [.. names];
        Log.Debug($"{sceneName} needs {pictures.Length} pictures");
    }

    /// <summary>The same for a recorded battle.</summary>
    public static void Prepare(
        string side,
        string guests,
        IEnumerable<(SpecBuilding.Info Row, int Level)> buildings,
        IEnumerable<SpecUnit.Info> units,
        IEnumerable<SpecShip.Info> ships
    )
    {
        Side = side;
        FieldScene.guests = guests;
        var names = new HashSet<string>([.. BattlePictures, "scaffold-2", "scaffold-3"]);
        foreach (var (row, level) in buildings)
            Add(names, row, level, isBattle: true);
        foreach (var name in units.Select(row => Looks.Of(row.art, row.nation, side)))
            names.UnionWith([name, Looks.ShadowOf(name)]);
        names.UnionWith(ships.Select(row => Looks.Of(row.art, row.nation, side)));
        pictures = [.. names];
    }

    static void Add(HashSet<string> names, SpecBuilding.Info? row, int level, bool isBattle)
    {
        if (row is null)
            return;
        var walls = Looks.Walls(row, level);
        names.Add(walls);
        if (isBattle)
            names.Add($"{walls}-hurt");
        if (row.attackable)
            names.UnionWith(Enumerable.Range(0, isBattle ? HeadFrames : 1).Select(shot => Looks.Head(row, shot)));
        if (BuildingModels.Floor(row) is { } floor)
            names.Add(floor);
        if (isBattle)
            names.UnionWith(BuildingModels.Ruins(row));
        if (row.ex_type == SpecBuilding.exType.RMO)
            names.UnionWith(BuildingModels.WildLooks(row));
        if (row.ex_type == SpecBuilding.exType.TRD && !isBattle)
            names.UnionWith(BuildingExplore.Pictures);
    }

    /// <summary>What is fired, what bursts and what burns, and who brings the troops.</summary>
    // csharpier-ignore
    static readonly string[] BattlePictures =
    [
        "muzzle-rifle", "muzzle-cannon", "tracer", "shell", "missile", "trail", "hit-earth", "blast-small", "blast-medium",
        "blast-large", "fire", "burning", "smoke-thin", "smoke-column", "scorch", "flame-cone", "heal", "stun", "ship-gun",
        "ship-wake", "foam", "footprints", "healed", "hit-stone", "hit-metal", "smoke-screen", "poison", "collapse", "dust",
        "stunned", "chimney", "move-marker", "target-ring", "target-arrow", "track-marks", "wheel-marks", "target-red",
        "target-yellow", "target-green", "cargo-0", "u-landing-craft", "g-landing-craft", "u-parachute", "g-parachute",
    ];

    static void Build(string name)
    {
        var map = new SceneObject("_Map");
        ground!.Build(map, Layers.Building);
        if (name == "home")
            VillageLife.Build(map, ground);
        if (ground.Way("camera") is [var low, var high])
            new SceneObject("CAMERA_MOVING_AREA") { Position = looksFrom }.Add<BoxCollider>(box =>
            {
                box.Centre = (low + high) / 2 - looksFrom;
                box.Size = high - low + Vector3.UnitY;
            });
        LandingZone.Build(ground);
        BuildRoads();
    }

    static void BuildRoads()
    {
        var roads = new SceneObject("SHIPS_POSITIONS");
        roads.Add<ShipBattlePosition>(places =>
            places.shipEntities = [
                .. Enumerable
                    .Range(0, SpecShip.dockCount)
                    .Select(i => new ShipBattlePosition.ShipPositionEntity(
                        new($"Place {i + 1}", roads) { LocalPosition = new(-24, 0, 46 - 13 * i) },
                        ShipBattlePosition.ShipDirection.ToRight
                    )),
            ]
        );
    }
}
