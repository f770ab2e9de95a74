namespace Foothold.Client;

/// <summary>Makes the templates of units and ships as they are seen at home, and of the yard where the army parades.</summary>
static class ArmyModels
{
    /// <summary>On parade everybody looks towards the village.</summary>
    const int Squads = 10, InColumn = 5, Towards = 10;
    const float Man = 0.32f, Car = 0.72f, Tank = 0.95f, YardWide = 5.6f, YardDeep = 8;

    /// <summary>What turns on a hull, and where. Only one tank has the small ones.</summary>
    static readonly (string Part, string Socket)[] turrets = [("weapon", "turret"), ("second", "turret-1"), ("second", "turret-2")];

    /// <summary>The first squad stands at the far end, next to the barracks.</summary>
    static readonly Vector3 firstYard = new(59.2f, 0, 42), nextYard = new(0, 0, -8.5f), nextColumn = new(6.2f, 0, 0), entrance = new(65, 0, 55);

    /// <summary>Between the barracks and the hangar, before the whole army.</summary>
    public static readonly Vector3 ParadeFlag = new(62.1f, 0, 47.6f);

    /// <summary>Everybody on parade, and the ships in the harbour.</summary>
    public static IEnumerable<string> Pictures(Json data)
    {
        for (var squad = 1; squad <= Squads; squad++)
            if (data["unit_deck"][$"n{squad}"].Int > 0 && SpecUnit.GetSpecWithId(data["unit_deck"][$"id{squad}"].Int) is { art.Length: > 0 } unit && Looks.Of(unit.art, unit.nation, FieldScene.Side) is var name)
                foreach (var picture in (string[])[name, Looks.ShadowOf(name)]) yield return picture;
        for (var berth = 0; berth < SpecShip.dockCount; berth++)
            if (data["ship_arrange"][$"slot{berth}"] is { Exists: true, Int: >= 0 and var ship } && SpecShip.GetSpec(ship) is { art.Length: > 0 } row) yield return Looks.Of(row.art, row.nation, FieldScene.Side);
    }

    public static void Register(World world)
    {
        foreach (var row in SpecUnit.GetAllSpecs())
            if (row.art.Length > 0) Add($"Unit/UnitPrefab{row.id:D2}", root => BuildUnit(root, SpecUnit.GetSpecWithId(row.id)));
        foreach (var row in SpecShip.GetAllSpecs())
            if (row.art.Length > 0)
            {
                Add($"Ship/Ship{row.id:D2}_Village", root => BuildMoored(root, SpecShip.GetSpec(row.id)));
                Add($"Ship/Ship{row.id:D2}_Battle", root => BuildAtSea(root, SpecShip.GetSpec(row.id), "right"));
                Add($"Ship/Ship{row.id:D2}_BattleR", root => BuildAtSea(root, SpecShip.GetSpec(row.id), "left"));
            }
        // How troops get ashore
        Add("Unit/LandingCraft", root => Carrier(root, "*-landing-craft-0"));
        Add("Unit/Parachute_new", root => Carrier(root, "*-parachute-0"));

        void Add(string path, Action<SceneObject> build)
        {
            if (world.Templates.Find(path) is null) world.Templates.Add(path, build);
        }
    }

    static void BuildUnit(SceneObject root, SpecUnit.Info row)
    {
        (root.Tag, root.Layer) = ("Unit", Layers.Unit);
        var (sprites, name) = (root.World.Sprites, Looks.Of(row.art, row.nation, FieldScene.Side));
        var isMan = sprites.Has($"{name}-idle-0");
        var radius = isMan ? Man : row.attribute == "Tank" ? Tank : Car;
        var body = root.Add<SpriteView>(view => (view.Picture, view.Shadow, view.Heading) = (sprites[isMan ? $"{name}-idle-0" : $"{name}-move-0"], sprites[Looks.ShadowOf(name)], Towards));
        foreach (var (part, socket) in turrets)
        {
            if (!sprites.Has($"{name}-{part}-0")) continue;
            var weapon = new SceneObject(part == "weapon" ? "Weapon" : "Head", root);
            weapon.Add<SpriteView>(view => (view.Picture, view.Heading, view.Order) = (sprites[$"{name}-{part}-0"], Towards, 5));
            weapon.Add<Pin>(pin => (pin.To, pin.Socket) = (body, socket));
        }
        root.Add<UnitBattle>(unit => (unit.villageRadius, unit.yardOffsetX) = (radius, radius / 2));
    }

    static void Carrier(SceneObject root, string art) =>
        root.Add<SpriteView>(view => (view.Picture, view.Heading) = (root.World.Sprites[Looks.Of(art, null, UserData.instance!.MyNation().Contains('G') ? "G" : "U")], Towards));

    static void BuildMoored(SceneObject root, SpecShip.Info row)
    {
        (root.Tag, root.Layer) = ("Ship", Layers.Building);
        root.Add<BoxCollider>(box => (box.Centre, box.Size) = (new(0, 1, 0), new(2.6f, 2, 9)));
        Show(root, row, "moored");
        root.Add<SoundObject>().Take(row);
        root.Add<Building>(ship => (ship.pickingType, ship.isMovable) = (Building.PickingType.Ship, false));
    }

    static void BuildAtSea(SceneObject root, SpecShip.Info row, string way)
    {
        root.Layer = Layers.Building;
        Show(new("Body", root), row, way);
        root.Add<ShipBattle>();
    }

    static void Show(SceneObject one, SpecShip.Info row, string pose) => one.Add<SpriteView>(view => view.Picture = one.World.Sprites[$"{Looks.Of(row.art, row.nation, FieldScene.Side)}-{pose}"]);

    /// <summary>One place for each squad, and what either nation puts beside them.</summary>
    public static readonly Template Yard = new("Building/Barracks", root =>
    {
        for (var squad = 0; squad < Squads; squad++)
            new SceneObject("Yard", new SceneObject($"Squad {squad + 1}", root) { LocalPosition = firstYard + squad % InColumn * nextYard + squad / InColumn * nextColumn }).Add<BoxCollider>(box => (box.Size, box.Enabled) = (new(YardWide, 1, YardDeep), false));
        foreach (var (side, truck) in ((string, string)[])[("Ulmira", "u-truck-move-0"), ("Galdria", "g-truck-move-0")])
            new SceneObject(side, root) { LocalPosition = entrance }.Add<SpriteView>(view => (view.Picture, view.Shadow, view.Heading) = (root.World.Sprites[truck], root.World.Sprites["truck-shadow"], Towards));
    });
}
