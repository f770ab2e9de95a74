namespace Foothold.Client;

/// <summary>The templates of units and ships, and the pictures they need on a field.</summary>
static class ArmyModels
{
    public static void Register(World world)
    {
        foreach (var row in SpecUnit.GetAllSpecs())
            if (row.art.Length > 0)
                Add($"Unit/UnitPrefab{row.id:D2}", root => UnitModels.Build(root, SpecUnit.GetSpecWithId(row.id)));
        foreach (var row in SpecShip.GetAllSpecs())
            if (row.art.Length > 0)
            {
                Add($"Ship/Ship{row.id:D2}_Village", root => BuildMoored(root, SpecShip.GetSpec(row.id)));
                Add($"Ship/Ship{row.id:D2}_Battle", root => FleetModels.BuildAtSea(root, SpecShip.GetSpec(row.id), "right"));
                Add($"Ship/Ship{row.id:D2}_BattleR", root => FleetModels.BuildAtSea(root, SpecShip.GetSpec(row.id), "left"));
            }
        if (world.Templates.Find(BuildingExplore.CargoShip.Path) is null)
            world.Templates.Add(BuildingExplore.CargoShip);
        // How troops get ashore
        Add("Unit/LandingCraft", CarrierModels.BuildBoat);
        Add("Unit/Parachute_new", root => CarrierModels.BuildParachute(root, "parachute"));
        Add("Unit/Parachute_heavy", root => CarrierModels.BuildParachute(root, "heavy-parachute"));

        void Add(string path, Action<SceneObject> build)
        {
            if (world.Templates.Find(path) is null)
                world.Templates.Add(path, build);
        }
    }

    static void BuildMoored(SceneObject root, SpecShip.Info row)
    {
        root.Tag = "Ship";
        root.Layer = Layers.Building;
        root.Add<BoxCollider>(box =>
        {
            box.Centre = new(0, 1, 0);
            box.Size = new(2.6f, 2, 9);
        });
        root.Add<SpriteView>(view => view.Picture = root.World.Sprites[Moored(row)]);
        root.Add<SoundObject>().FindSounds(row);
        root.Add<Building>(ship =>
        {
            ship.pickingType = Building.PickingType.Ship;
            ship.isMovable = false;
            ship.boundMin = new(-0.6f, -3.6f);
            ship.boundMax = new(0.6f, 3.6f);
        });
    }

    static string Moored(SpecShip.Info row) => $"{PictureNames.Of(row.art, row.nation, FieldScene.Side)}-moored";

    /// <summary>The pictures of all units on parade and on guard, and of the ships in the harbour.</summary>
    public static IEnumerable<string> Pictures(Json data, bool fights)
    {
        var deck = data.Army;
        for (var squad = 1; squad <= UserData.Squads; squad++)
            if (deck[$"n{squad}"].Int > 0)
                foreach (var picture in PicturesOf(deck[$"id{squad}"].Int, fights))
                    yield return picture;
        foreach (var building in data.Buildings)
            if (building.GarrisonSize > 0)
                foreach (var picture in PicturesOf(building.GarrisonType, fights))
                    yield return picture;
        for (var berth = 0; berth < SpecShip.dockCount; berth++)
        {
            var ship = data.Berths[$"slot{berth}"];
            if (ship.Exists && ship.Int >= 0 && SpecShip.GetSpec(ship.Int) is { art.Length: > 0 } row)
                yield return fights ? PictureNames.Of(row.art, row.nation, FieldScene.Side) : Moored(row);
        }
    }

    /// <summary>Units that don't fight only need their parade pictures.</summary>
    static string[] PicturesOf(int unit, bool fights)
    {
        if (SpecUnit.GetSpecWithId(unit) is not { art.Length: > 0 } row)
            return [];
        var name = PictureNames.Of(row.art, row.nation, FieldScene.Side);
        var shadow = PictureNames.ShadowOf(name);
        return fights ? [name, shadow] : [$"{name}-idle-0", $"{name}-move-0", $"{name}-weapon-0", $"{name}-second-0", shadow];
    }
}
