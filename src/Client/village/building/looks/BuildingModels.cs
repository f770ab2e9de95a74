namespace Foothold.Client;

/// <summary>Makes the templates of buildings from their rows: body, gun, cells, scaffold and rubble.</summary>
static class BuildingModels
{
    const float Height = 0.75f;
    const float Margin = 0.2f;
    const int Towards = 4;
    const int RuinLooks = 3;

    /// <summary>Again after each login: tables may have brought new rows.</summary>
    public static void Register(World world)
    {
        foreach (var row in SpecBuilding.GetAllSpecs())
            if (row.prefabId is { Length: > 0 } name && world.Templates.Find($"Building/{name}") is null)
            {
                var id = row.id;
                world.Templates.Add(
                    $"Building/{name}",
                    root => Build(root, SpecBuilding.GetSpec(id)),
                    root => root.Need<Building>().Setting(Sample(id))
                );
            }
    }

    static Json Sample(int id)
    {
        var record = Json.NewObject();
        record["spec_bld_id"] = id;
        record["lv"] = 1;
        return record;
    }

    static void Build(SceneObject root, SpecBuilding.Info row)
    {
        root.Tag = "Building";
        root.Layer = Layers.Building;
        var cells = row.cells;
        var low = new Vector2(cells.LowX, cells.LowZ);
        var high = new Vector2(cells.LowX + cells.Wide - 1, cells.LowZ + cells.Deep - 1);
        var middle = new Vector3(low.X + high.X, 0, low.Y + high.Y) / 2;
        var height = MathF.Max(1, MathF.Min(cells.Wide, cells.Deep) * Height);
        root.Add<BoxCollider>(box =>
        {
            box.Centre = middle with { Y = height / 2 };
            box.Size = new(cells.Wide - Margin, height, cells.Deep - Margin);
        });
        var isOnGround = row.ex_type is SpecBuilding.exType.MIN or SpecBuilding.exType.DFO;
        if (!isOnGround)
            root.Add<Obstacle>(wall =>
            {
                wall.Centre = middle;
                wall.Size = new(Inner(cells.Wide), 1, Inner(cells.Deep));
            });
        if (row.ex_type != SpecBuilding.exType.RMO)
        {
            root.Add<Health>();
            root.Add<SoundObject>().Take(row);
            if (row.attackable && row.ex_type != SpecBuilding.exType.MIN)
                root.Add<Weapon>(weapon => weapon.projPrefab = root.World.Templates.Find(WeaponModels.Of(row.ammoId)));
        }
        if (row.ex_type == SpecBuilding.exType.MIN)
            root.Add<Mine>(mine => Load(mine, row, root.World));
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
            building.bv =
            [
                .. Looks
                    .Levels(Looks.Of(row))
                    .Select(look => new BuildingVariation(look.Level, new(look.Picture, body => Dress(body, middle, row, look.Picture)))),
            ];
            building.debris = [.. Ruins(row).Select(ruin => sprites[ruin])];
        });

        // Large houses leave a way around them, and short weapons must reach their middle
        static float Inner(int size) => size < 4 ? size - Margin : size - 1.5f;
    }

    static void Load(Mine mine, SpecBuilding.Info row, World world)
    {
        mine.type = (Mine.Type)row.Mine;
        if (mine.type == Mine.Type.Gas)
            mine.gasObject = world.Templates.Find("Weapon Prefabs/gas");
        else
            mine.boomEffect = world.Templates.Find(
                mine.type == Mine.Type.Shock ? "FX/Weapon_Hitting/fx_ShockToUnit_01" : "FX/Weapon_Hitting/fx_ShellToUnit_01"
            );
    }

    /// <summary>
    /// Around houses no grass is left. Harbour, runway and the army's yards have a
    /// floor already, and nothing that lies or grows needs one.
    /// </summary>
    public static string? Floor(SpecBuilding.Info row) =>
        row.ex_type
            is SpecBuilding.exType.SYD
                or SpecBuilding.exType.TRD
                or SpecBuilding.exType.ASH
                or SpecBuilding.exType.AIR
                or SpecBuilding.exType.TRN
                or SpecBuilding.exType.AHA
                or SpecBuilding.exType.BAR
                or SpecBuilding.exType.MIN
                or SpecBuilding.exType.DFO
                or SpecBuilding.exType.RMO
            ? null
            : $"yard-{Nearest(Math.Max(row.cells.Wide, row.cells.Deep))}";

    static void Dress(SceneObject body, Vector3 middle, SpecBuilding.Info row, string picture)
    {
        body.LocalPosition = middle;
        var sprites = body.World.Sprites;
        var view = body.Add<SpriteView>(view => view.Picture = sprites[picture]);
        if (row.ex_type == SpecBuilding.exType.RMO)
            Grow(view, row);
        if (!row.attackable)
            return;
        SpriteView? head = null;
        if (sprites.Has(Looks.Head(row)))
        {
            var gun = new SceneObject("Head", body);
            head = gun.Add<SpriteView>(one =>
            {
                one.Picture = sprites[Looks.Head(row)];
                one.Heading = Towards;
                one.Order = 5;
            });
            gun.Add<Pin>(pin =>
            {
                pin.To = view;
                pin.Socket = "turret";
            });
        }
        body.Add<BuildingBattle>(battle =>
        {
            battle.headSprite = head;
            battle.bodySprite = view;
            battle.muzzlePrefab = body.World.Templates.Find(WeaponModels.MuzzleOf(row.ammoId));
            if (head is not null)
                battle.buildingSprites = [.. Enumerable.Range(0, 3).Select(i => sprites[Looks.Head(row, i)])];
        });
    }

    /// <summary>
    /// Nobody planted it in rows: it has a look of its own, stands a little beside its
    /// cells' middle, and is larger or smaller than its neighbour.
    /// </summary>
    static void Grow(SpriteView view, SpecBuilding.Info row)
    {
        var body = view.Object;
        var dice = ChanceAt(view.Object.Position);
        view.Picture = body.World.Sprites[dice.Pick(WildLooks(row))];
        body.LocalPosition += new Vector3(dice.Between(-0.5f, 0.5f), 0, dice.Between(-0.5f, 0.5f));
        body.LocalScale = new(dice.Between(0.8f, 1.2f));
    }

    /// <summary>All that trees or rocks of this kind can look like: "oak-group-0" to "oak-group-2".</summary>
    public static string[] WildLooks(SpecBuilding.Info row) => [.. Enumerable.Range(0, 3).Select(look => $"{row.art[..^1]}{look}")];

    /// <summary>What is left when it has fallen.</summary>
    public static IEnumerable<string> Ruins(SpecBuilding.Info row) =>
        row.destructable && row.ex_type is not (SpecBuilding.exType.MIN or SpecBuilding.exType.DFO)
            ? Enumerable
                .Range(0, RuinLooks)
                .Select(look => $"{FieldScene.Side.ToLowerInvariant()}-ruin-{Nearest(Math.Max(row.cells.Wide, row.cells.Deep))}-{look}")
            : [];

    /// <summary>The same for whatever stands there, each time.</summary>
    public static Dice ChanceAt(Vector3 place) => new((int)MathF.Round(place.X * 97 + place.Z));

    /// <summary>The workshop has ruins and scaffolds for these numbers of cells.</summary>
    static int Nearest(int cells) =>
        cells switch
        {
            < 1 => 1,
            6 => 7,
            > 7 => 7,
            _ => cells,
        };

    public static IEnumerable<Template> Scaffolds
    {
        get
        {
            for (var wide = 1; wide <= 5; wide++)
            for (var deep = 1; deep <= 5; deep++)
                yield return Scaffold($"Building/Construct_{wide}x{deep}", Math.Max(wide, deep), default);
            // Walls that stand stay in sight: the work goes on before their front corner
            foreach (var (size, site) in ((int, int)[])[(3, 2), (4, 2), (7, 3)])
                yield return Scaffold($"Building/Upgrade_{size}x{size}", site, new Vector3(-1, 0, -1) * (size - site) / 2);
            yield return BuildingCover.Template;
        }
    }

    static Template Scaffold(string path, int size, Vector3 middle) =>
        new(
            path,
            root =>
            {
                var site = new SceneObject("Site", root) { LocalPosition = middle };
                site.Add<SpriteView>(view => view.Picture = root.World.Sprites[$"scaffold-{Nearest(size)}"]);
                // Two work at its front, inside of the cells that it takes
                var edge = size / 2f - 0.3f;
                foreach (var (place, towards) in ((Vector3, string)[])[(new(-edge, 0, 0.3f), "00"), (new(edge / 3, 0, -edge), "03")])
                    if (size > 1)
                        VillageLife
                            .AddWorker(new("Builder", site) { LocalPosition = place })
                            .Object.Add<Builder>(builder => builder.work = $"Ani_Engineer_Work{towards}");
            }
        );
}
