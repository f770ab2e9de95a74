namespace Foothold.Client;

/// <summary>Makes the templates of units and ships as they are seen at home, and of the yard where the army parades.</summary>
static class ArmyModels
{
    /// <summary>On parade everybody looks towards the village.</summary>
    const int Squads = 10;
    const int InColumn = 5;
    const int Towards = 10;
    const float YardWide = 5.6f;
    const float YardDeep = 8;

    /// <summary>The first squad stands at the far end, next to the barracks.</summary>
    static readonly Vector3 firstYard = new(59.2f, 0, 42);
    static readonly Vector3 nextYard = new(0, 0, -8.5f);
    static readonly Vector3 nextColumn = new(6.2f, 0, 0);
    static readonly Vector3 entrance = new(65, 0, 55);

    /// <summary>Between the barracks and the hangar, before the whole army.</summary>
    public static readonly Vector3 ParadeFlag = new(62.1f, 0, 47.6f);

    /// <summary>Everybody on parade and on guard, and the ships in the harbour.</summary>
    public static IEnumerable<string> Pictures(Json data, bool fights)
    {
        for (var squad = 1; squad <= Squads; squad++)
            if (data["unit_deck"][$"n{squad}"].Int > 0)
                foreach (var picture in PicturesOf(data["unit_deck"][$"id{squad}"].Int, fights))
                    yield return picture;
        foreach (var building in data["building"])
            if (building["holding_units"].Int > 0)
                foreach (var picture in PicturesOf(building["holding_unit_id"].Int, fights))
                    yield return picture;
        for (var berth = 0; berth < SpecShip.dockCount; berth++)
            if (
                data["ship_arrange"][$"slot{berth}"] is { Exists: true, Int: >= 0 and var ship }
                && SpecShip.GetSpec(ship) is { art.Length: > 0 } row
            )
                yield return Looks.Of(row.art, row.nation, FieldScene.Side) + (fights ? "" : "-moored");
    }

    /// <summary>Who doesn't fight stands on parade.</summary>
    static string[] PicturesOf(int unit, bool fights)
    {
        if (SpecUnit.GetSpecWithId(unit) is not { art.Length: > 0 } row)
            return [];
        var name = Looks.Of(row.art, row.nation, FieldScene.Side);
        return
        [
            .. fights ? [name] : (string[])[$"{name}-idle-0", $"{name}-move-0", $"{name}-weapon-0", $"{name}-second-0"],
            Looks.ShadowOf(name),
        ];
    }

    public static void Register(World world)
    {
        foreach (var row in SpecUnit.GetAllSpecs())
            if (row.art.Length > 0)
                Add($"Unit/UnitPrefab{row.id:D2}", root => BuildUnit(root, SpecUnit.GetSpecWithId(row.id)));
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
        Add("Unit/LandingCraft", root => Carrier(root, "landing-craft", 2, UnitCreate.DropType.rand));
        Add("Unit/Parachute_new", root => Carrier(root, "parachute", Towards, UnitCreate.DropType.air));

        void Add(string path, Action<SceneObject> build)
        {
            if (world.Templates.Find(path) is null)
                world.Templates.Add(path, build);
        }
    }

    static readonly string[] mineFinders = ["mine-roller", "sapper"];

    static void BuildUnit(SceneObject root, SpecUnit.Info row)
    {
        root.Tag = "Unit";
        root.Layer = Layers.Unit;
        var world = root.World;
        var look = UnitLook.Of(root.World, row);
        var body = root.Add<SpriteView>(view =>
        {
            view.Picture = look.Frames[0];
            view.Shadow = look.Shadow;
            view.Heading = Towards;
        });
        SpriteView? head = null;
        if (look.Weapon.Length > 0)
        {
            var weapon = new SceneObject("Weapon", root);
            head = weapon.Add<SpriteView>(view =>
            {
                view.Picture = look.Weapon[0];
                view.Heading = Towards;
                view.Order = 5;
            });
            weapon.Add<Pin>(pin =>
            {
                pin.To = body;
                pin.Socket = "turret";
            });
        }
        if (look.Second.Length > 0)
            root.Add<pell.SubHead>(heads =>
            {
                for (var i = 1; i <= 2; i++)
                {
                    var small = new SceneObject($"Head {i}", root);
                    var view = small.Add<SpriteView>(view =>
                    {
                        view.Picture = look.Second[0];
                        view.Heading = Towards;
                        view.Order = 4;
                    });
                    small.Add<Pin>(pin =>
                    {
                        pin.To = body;
                        pin.Socket = $"turret-{i}";
                    });
                    heads.subHeads.Add(
                        new()
                        {
                            head = view,
                            steps = look.Second,
                            weaponPrefab = world.Templates.Find(WeaponModels.Of("machinegun")),
                            muzzlePrefab = world.Templates.Find(WeaponModels.MuzzleOf("machinegun")),
                        }
                    );
                }
            });
        root.Add<SoundObject>().Take(row);
        root.Add<SphereCollider>(ball =>
        {
            ball.Radius = look.Radius;
            ball.Enabled = false;
        });
        root.Add<Walker>(walker =>
        {
            walker.Radius = look.Room;
            walker.Enabled = false;
        });
        root.Add<Obstacle>(stand =>
        {
            stand.IsSoft = true;
            stand.Size = new(2 * look.Room);
            stand.Enabled = false;
        });
        root.Add<Weapon>(weapon => weapon.projPrefab = world.Templates.Find(WeaponModels.Of(row.ammoId)));
        root.Add<Health>(health => health.hpBarType = row.attribute == "Man" ? Health.HpBarType.A : Health.HpBarType.B);
        root.Add<UnitBattle>(unit =>
        {
            unit.specId = row.id;
            unit.villageRadius = look.Radius;
            unit.yardOffsetX = look.Radius / 2;
            unit.bodySprite = body;
            unit.headSprite = head;
            unit.unitSprites = look.Frames;
            unit.idleFrameIndices = look.Rest;
            unit.moveFrameIndices = look.Walk;
            unit.attackFrameIndices = look.Attack;
            unit.frameAttackMoment = look.Shot;
            unit.boomPrefabs = look.Fallen;
            unit.muzzlePrefab = world.Templates.Find(WeaponModels.MuzzleOf(row.ammoId));
        });
        root.Add<AddFoot>(print =>
        {
            print.footParticle = look.Print;
            print.stride = look.Stride;
        });
        if (mineFinders.Any(art => row.art.EndsWith(art, StringComparison.Ordinal)))
            root.Add<MineFinder>();
    }

    /// <summary>What brings the attacker's troops, in his nation's colours.</summary>
    static void Carrier(SceneObject root, string art, int heading, UnitCreate.DropType type)
    {
        var sprites = root.World.Sprites;
        var name = $"{FieldScene.Guests.ToLowerInvariant()}-{art}";
        root.Add<SpriteView>(view =>
        {
            view.Picture = sprites[$"{name}-0"];
            view.Heading = heading;
        });
        var isBoat = type == UnitCreate.DropType.rand;
        var sounds = root.World.Sounds;
        root.Add<UnitCreate>(way =>
        {
            way.dropType = type;
            way.ramp = [.. sprites.Steps(name, Fighting.RampSteps).Frames];
            way.ptc = isBoat ? [Wake(root)] : [];
            way.move = isBoat ? sounds.Find("move.craft") : null;
            way.open = sounds.Find(isBoat ? "open.craft" : "open.parachute");
        });
    }

    /// <summary>Churned water stays behind a boat.</summary>
    static SceneObject Wake(SceneObject boat)
    {
        var wake = new SceneObject("Wake", boat);
        wake.Add<Particles>(foam =>
        {
            foam.Clip = boat.World.Sprites.Clip("foam");
            foam.RatePerUnit = 1.6f;
            foam.Life = new(1, 1.8f);
            foam.Size = new(0.8f, 1.3f);
            foam.Radius = 0.4f;
            foam.Loops = true;
            foam.Varies = true;
            foam.Tier = Tier.Ground;
        });
        return wake;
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
        Show(root, row, "moored");
        root.Add<SoundObject>().Take(row);
        root.Add<Building>(ship =>
        {
            ship.pickingType = Building.PickingType.Ship;
            ship.isMovable = false;
            ship.boundMin = new(-0.6f, -3.6f);
            ship.boundMax = new(0.6f, 3.6f);
        });
    }

    static void Show(SceneObject one, SpecShip.Info row, string pose) =>
        one.Add<SpriteView>(view => view.Picture = one.World.Sprites[$"{Looks.Of(row.art, row.nation, FieldScene.Side)}-{pose}"]);

    /// <summary>One place for each squad, and what either nation puts beside them.</summary>
    public static readonly Template Yard = new(
        "Building/Barracks",
        root =>
        {
            for (var squad = 0; squad < Squads; squad++)
            {
                var place = new SceneObject($"Squad {squad + 1}", root)
                {
                    LocalPosition = firstYard + squad % InColumn * nextYard + squad / InColumn * nextColumn,
                };
                new SceneObject("Yard", place).Add<BoxCollider>(box =>
                {
                    box.Size = new(YardWide, 1, YardDeep);
                    box.Enabled = false;
                });
                new SceneObject("Trodden", place) { Active = false }.Add<SpriteView>(floor =>
                {
                    floor.Picture = root.World.Sprites["yard-squad"];
                    floor.Tier = Tier.Ground;
                    floor.Order = -1;
                });
            }
            foreach (var (side, truck) in ((string, string)[])[("Ulmira", "u-truck-move-0"), ("Galdria", "g-truck-move-0")])
                new SceneObject(side, root) { LocalPosition = entrance }.Add<SpriteView>(view =>
                {
                    view.Picture = root.World.Sprites[truck];
                    view.Shadow = root.World.Sprites["truck-shadow"];
                    view.Heading = Towards;
                });
        }
    );
}
