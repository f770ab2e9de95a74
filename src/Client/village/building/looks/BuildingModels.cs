namespace Foothold.Client;

/// <summary>Creates the templates of buildings from their rows: body, gun, cells and rubble.</summary>
static partial class BuildingModels
{
    /// <summary>The height of a building, as a fraction of its shorter side.</summary>
    const float Height = 0.75f;

    /// <summary>The gap between a building and the edge of its cells.</summary>
    const float Margin = 0.2f;

    /// <summary>The heading of guns at rest: towards the sea.</summary>
    const int TowardsSea = 4;
    const int ShotSteps = 3;

    /// <summary>Called again after each login, because tables may have new rows.</summary>
    public static void Register(World world)
    {
        foreach (var row in SpecBuilding.GetAllSpecs())
            if (row.prefabId is { Length: > 0 } name && world.Templates.Find($"Building/{name}") is null)
            {
                var id = row.id;
                world.Templates.Add(
                    $"Building/{name}",
                    root => Build(root, SpecBuilding.GetSpec(id)),
                    root => root.Require<Building>().Setting(Sample(id))
                );
            }
    }

    static Json Sample(int id)
    {
        var record = Json.NewObject();
        record.BuildingType = id;
        record.Level = 1;
        return record;
    }

    static void Build(SceneObject root, SpecBuilding.Info row)
    {
        root.Tag = "Building";
        root.Layer = Layers.Building;
        var cells = row.cells;
        var low = new Vector2(cells.LowX, cells.LowZ);
        var high = new Vector2(cells.LowX + cells.Width - 1, cells.LowZ + cells.Depth - 1);
        var middle = new Vector3(low.X + high.X, 0, low.Y + high.Y) / 2;
        AddBody(root, row, middle);
        if (row.ex_type != SpecBuilding.exType.RMO)
            AddFight(root, row);
        var sprites = root.World.Sprites;
        if (Floor(row) is { } floor)
            new SceneObject("Floor", root) { LocalPosition = middle }.Add<SpriteView>(view =>
            {
                view.Picture = sprites[floor];
                view.Tier = Tier.Ground;
                view.Order = -1;
            });
        root.Add<Building>(building =>
        {
            building.specId = row.id;
            building.boundMin = low;
            building.boundMax = high;
            building.debris = [.. Ruins(row).Select(ruin => sprites[ruin])];
            foreach (var (level, picture) in PictureNames.Levels(PictureNames.Of(row)))
                building.bv.Add(new(level, new(picture, body => Dress(body, middle, row, picture))));
        });
    }

    /// <summary>Adds what shots hit, and what units have to walk around.</summary>
    static void AddBody(SceneObject root, SpecBuilding.Info row, Vector3 middle)
    {
        var (width, depth) = row.cells;
        var height = MathF.Max(1, MathF.Min(width, depth) * Height);
        root.Add<BoxCollider>(box =>
        {
            box.Centre = middle with { Y = height / 2 };
            box.Size = new(width - Margin, height, depth - Margin);
        });
        if (row.ex_type is SpecBuilding.exType.MIN or SpecBuilding.exType.DFO)
            return;
        root.Add<Obstacle>(wall =>
        {
            wall.Centre = middle;
            wall.Size = new(Inner(width), 1, Inner(depth));
        });

        // Large buildings leave a path around them, and weapons with a short range must be able to reach their centre
        static float Inner(int size) => size < 4 ? size - Margin : size - 1.5f;
    }

    static void AddFight(SceneObject root, SpecBuilding.Info row)
    {
        var templates = root.World.Templates;
        root.Add<Health>();
        root.Add<SoundObject>().FindSounds(row);
        if (row.ex_type == SpecBuilding.exType.MIN)
            root.Add<Mine>(mine =>
            {
                mine.type = (Mine.Type)row.mineKind;
                if (mine.type == Mine.Type.Gas)
                    mine.gasObject = templates.Find("Weapon Prefabs/gas");
                else if (mine.type == Mine.Type.Shock)
                {
                    mine.boomEffect = templates.Find("FX/Weapon_Hitting/fx_ShockToUnit_01");
                    mine.stunSign = templates.Find("FX/Mark_Environment/FX_MCWave_Damage");
                }
                else
                    mine.boomEffect = templates.Find("FX/Weapon_Hitting/fx_ShellToUnit_01");
            });
        else if (row.attackable)
            root.Add<Weapon>(weapon => weapon.projPrefab = templates.Find(WeaponModels.Of(row.ammoId)));
    }

    static void Dress(SceneObject body, Vector3 middle, SpecBuilding.Info row, string picture)
    {
        body.LocalPosition = middle;
        var view = body.Add<SpriteView>(view => view.Picture = body.World.Sprites[picture]);
        if (row.ex_type == SpecBuilding.exType.RMO)
            VaryPlant(view, row);
        if (row.attackable)
            Arm(view, row);
    }

    /// <summary>Gives a tree or rock its own look, size and place within its cells: nature doesn't plant in rows.</summary>
    static void VaryPlant(SpriteView view, SpecBuilding.Info row)
    {
        var body = view.Object;
        var dice = ChanceAt(body.Position);
        view.Picture = body.World.Sprites[dice.Pick(WildLooks(row))];
        body.LocalPosition += new Vector3(dice.Between(-0.5f, 0.5f), 0, dice.Between(-0.5f, 0.5f));
        body.LocalScale = new(dice.Between(0.8f, 1.2f));
    }

    static void Arm(SpriteView view, SpecBuilding.Info row)
    {
        var body = view.Object;
        var sprites = body.World.Sprites;
        SpriteView? head = null;
        if (sprites.Has(PictureNames.Head(row)))
        {
            var gun = new SceneObject("Head", body);
            head = gun.Add<SpriteView>(one =>
            {
                one.Picture = sprites[PictureNames.Head(row)];
                one.Heading = TowardsSea;
                one.Order = 5;
            });
            gun.Add<SocketAttachment>(attachment =>
            {
                attachment.To = view;
                attachment.Socket = "turret";
            });
        }
        body.Add<BuildingBattle>(battle =>
        {
            battle.headSprite = head;
            battle.bodySprite = view;
            battle.muzzlePrefab = body.World.Templates.Find(WeaponModels.MuzzleOf(row.ammoId));
            if (head is not null)
                battle.buildingSprites = [.. Enumerable.Range(0, ShotSteps).Select(step => sprites[PictureNames.Head(row, step)])];
        });
    }
}
