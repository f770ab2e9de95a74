namespace Foothold.Client;

/// <summary>Makes the ships before a hostile coast, the planes that they call, and what they throw for their skills.</summary>
static class FleetModels
{
    const string Skill = "Weapon Prefabs/Skill/";

    static readonly string[] guns = ["heavy-gun", "gun"];

    static readonly (string Name, UnitPlane.PlanName Kind, string Art)[] planes =
    [
        ("O2U", UnitPlane.PlanName.O2U, "fighter"), ("AR196", UnitPlane.PlanName.AR196, "fighter"), ("F4U", UnitPlane.PlanName.F4U, "fighter"), ("BF109", UnitPlane.PlanName.BF109, "fighter"),
        ("SBD", UnitPlane.PlanName.SBD, "dive-bomber"), ("JU87", UnitPlane.PlanName.JU87, "dive-bomber"), ("B25", UnitPlane.PlanName.B25, "bomber"), ("V1ROC", UnitPlane.PlanName.V1, "heavy-rocket"),
        ("TransportAirPlane", UnitPlane.PlanName.Transpot, "transport"),
    ];

    public static IEnumerable<Template> Templates =>
    [
        .. planes.Select(Plane),
        Bomb("Bomb-1", "FX_1/33_EFX_DST_BLD02", 1), Bomb("Bomb-V1", "FX_1/33_EFX_DST_BLD02", 1.8f),
        WeaponModels.Missile(Skill + "weapon_skill_00", "shell", 7, 0.6f, "FX/Weapon_Hitting/fx_ShellToUnit_01"),
        WeaponModels.Missile(Skill + "weapon_skill_03", "tracer", 0, 1.6f, "FX/Weapon_Hitting/fx_GrenadeToUnit_01"),
        WeaponModels.Missile(Skill + "weapon_skill_11", "shell", 9, 0.5f, "FX/Weapon_Hitting/fx_ShockToUnit_01", Missile.FinishType.Disturb),
        WeaponModels.Missile(Skill + "weapon_skill_13", "flare", 12, 0.4f, "FX/Flare", Missile.FinishType.Flare),
        WeaponModels.Missile(Skill + "weapon_skill_14", "shell", 9, 0.5f, "FX/Weapon_Hitting/fx_ShockToUnit_01", Missile.FinishType.Stun),
        WeaponModels.Missile(Skill + "weapon_skill_15", "shell", 9, 0.5f, "Weapon Prefabs/heal", Missile.FinishType.Heal),
        WeaponModels.Missile(Skill + "weapon_skill_16", "shell", 9, 0.5f, "Weapon Prefabs/smoke", Missile.FinishType.Smoke),
        WeaponModels.Missile(Skill + "weapon_skill_17", "shell", 9, 0.5f, "FX/Weapon_Hitting/fx_GrenadeToUnit_01", Missile.FinishType.Sti),
        Mark("00", "target-red"), Mark("01", "target-yellow"), Mark("02", "target-green"), Mark("05", "strafe"),
        new("Object/Target Area", root => root.Add<TargetArea>()),
    ];

    static Template Plane((string Name, UnitPlane.PlanName Kind, string Art) plane) => new($"Unit/{plane.Name}", root =>
    {
        var (sprites, name) = (root.World.Sprites, $"{(UserData.instance.OrNone()?.MyNation().Contains('G') == true ? "g" : "u")}-{plane.Art}");
        var picture = new SceneObject("Body", root);
        var body = picture.Add<SpriteView>(view => (view.Tier, view.Picture, view.Shadow) = (Tier.Flying, sprites[$"{name}-level"], sprites[$"{plane.Art}-shadow"]));
        root.Add<UnitPlane>(one => (one.planName, one.body) = (plane.Kind, body));
    });

    static Template Bomb(string name, string blast, float size) => new("Weapon Prefabs/" + name, root =>
    {
        root.LocalScale = new(size);
        root.Add<SpriteView>(view => (view.Tier, view.Picture) = (Tier.Flying, root.World.Sprites["bomb"]));
        root.Add<Bomb>(bomb => bomb.boomEft = root.World.Templates.Find(blast));
    });

    static Template Mark(string number, string clip) => WeaponModels.Once($"{Skill}fx_skillmark_{number}", clip, Tier.Ground);

    /// <param name="way">Where its bow points on the screen.</param>
    public static void BuildAtSea(SceneObject root, SpecShip.Info row, string way)
    {
        root.Layer = Layers.Building;
        var (sprites, name) = (root.World.Sprites, $"{Looks.Of(row.art, row.nation, FieldScene.Side)}-{way}");
        var hull = new SceneObject("Body", root).Add<SpriteView>(view => view.Picture = sprites[name]);
        var flashes = new List<SceneObject>();
        var flash = root.World.Templates.Find("FX/Muzzle/fx_muzzle_cannon_01")!;
        foreach (var gun in guns)
            for (var i = 0; sprites[name].Socket($"{gun}-{i}") is not null; i++)
            {
                var one = flash.Make(hull.Object);
                one.Add<Pin>(pin => (pin.To, pin.Socket) = (hull, $"{gun}-{i}"));
                one.Active = false;
                flashes.Add(one);
            }
        root.Add<ShipBattle>(ship => (ship.shipSpecId, ship.muzzleParticles) = (row.id, [.. flashes]));
    }
}
