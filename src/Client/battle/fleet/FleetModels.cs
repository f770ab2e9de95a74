namespace Foothold.Client;

/// <summary>Makes the ships off a hostile coast, the planes they call in, and what they throw when using a skill.</summary>
static class FleetModels
{
    static readonly string[] guns = ["heavy-gun", "gun"];

    static readonly (string Name, UnitPlane.PlanName Kind, string Art)[] planes =
    [
        ("O2U", UnitPlane.PlanName.O2U, "seaplane"),
        ("AR196", UnitPlane.PlanName.AR196, "seaplane"),
        ("F4U", UnitPlane.PlanName.F4U, "fighter"),
        ("BF109", UnitPlane.PlanName.BF109, "fighter"),
        ("SBD", UnitPlane.PlanName.SBD, "dive-bomber"),
        ("JU87", UnitPlane.PlanName.JU87, "dive-bomber"),
        ("B25", UnitPlane.PlanName.B25, "bomber"),
        ("V1ROC", UnitPlane.PlanName.V1, "heavy-rocket"),
        ("Bomber", UnitPlane.PlanName.B25, "bomber"),
        ("TransportAirPlane", UnitPlane.PlanName.Transpot, "transport"),
    ];

    public static IEnumerable<Template> Templates =>
        [
            .. planes.Select(Plane),
            Bomb("Bomb-1", "FX_1/33_EFX_DST_BLD02", 1),
            Bomb("Bomb-V1", "FX/BlastHuge", 1.8f),
            WeaponModels.Missile("Weapon Prefabs/Skill/weapon_skill_03", "tracer", 0, 1.6f, "FX/Weapon_Hitting/fx_GrenadeToUnit_01"),
            .. FleetSkills.Templates,
            new("Object/Target Area", root => root.Add<TargetArea>()),
        ];

    static Template Plane((string Name, UnitPlane.PlanName Kind, string Art) plane) =>
        new(
            $"Unit/{plane.Name}",
            root =>
            {
                var sprites = root.World.Sprites;
                var name = $"{FieldScene.Attackers.ToLowerInvariant()}-{plane.Art}";
                // Planes are larger than in reality, so that the eye can follow them
                var picture = new SceneObject("Body", root) { LocalScale = new(plane.Kind == UnitPlane.PlanName.V1 ? 1.3f : 1.8f) };
                var body = picture.Add<SpriteView>(view =>
                {
                    view.Tier = Tier.Flying;
                    view.Picture = sprites[$"{name}-level"];
                    view.Shadow = sprites[$"{plane.Art}-shadow"];
                });
                root.Add<UnitPlane>(unit =>
                {
                    unit.planName = plane.Kind;
                    unit.body = body;
                    unit.level = body.Picture;
                    unit.dive = Steep("dive");
                    unit.climb = Steep("climb");
                });
                if (plane.Kind == UnitPlane.PlanName.V1)
                    WeaponModels.Trail(picture, "trail");

                SpriteSet? Steep(string way) => sprites.Has($"{name}-{way}") ? sprites[$"{name}-{way}"] : null;
            }
        );

    static Template Bomb(string name, string blast, float size) =>
        new(
            "Weapon Prefabs/" + name,
            root =>
            {
                root.LocalScale = new(size);
                // All planes fly along the ground's z axis
                root.Add<SpriteView>(view =>
                {
                    view.Tier = Tier.Flying;
                    view.Picture = root.World.Sprites["bomb-falling"];
                    view.Shadow = root.World.Sprites["bomb-shadow"];
                    view.Heading = Headings.Of(Vector3.UnitZ);
                });
                root.Add<Bomb>(bomb =>
                {
                    bomb.boomEft = root.World.Templates.Find(blast);
                    bomb.boomSound = WeaponModels.ArrivalOf(root, name);
                });
            }
        );

    /// <param name="bow">The side of the screen to which the bow points: left or right.</param>
    public static void BuildAtSea(SceneObject root, SpecShip.Info row, string bow)
    {
        root.Layer = Layers.Building;
        var picture = root.World.Sprites[$"{PictureNames.Of(row.art, row.nation, FieldScene.Side)}-{bow}"];
        var hull = new SceneObject("Body", root).Add<SpriteView>(view => view.Picture = picture);
        var waves = AddWaves(hull.Object);
        AddWake(root, hull, bow == "right");
        var flashes = AddGuns(hull);
        root.Add<ShipBattle>(ship =>
        {
            ship.shipSpecId = row.id;
            ship.muzzleParticles = flashes;
            ship.waves = waves;
        });
    }

    /// <summary>Makes the ship rise and fall with the waves, and recoil from its own guns.</summary>
    static qz_additionalmovement AddWaves(SceneObject hull) =>
        hull.Add<qz_additionalmovement>(waves =>
        {
            waves.idleMagnitude = new(0, 0.12f, 0);
            waves.idleFrequency = 3.2f;
            waves.idleLength = 3;
            waves.idleFrequencyRandomBottom = 0.95f;
            waves.idleMagnitudeRandomBottom = 0.6f;
            waves.direction = UnitBattle.Landwards;
            waves.attackMagnitude = 0.15f;
            waves.attackLength = 0.4f;
        });

    /// <summary>Adds the ship's guns, and returns their muzzle flashes in firing order.</summary>
    static SceneObject[] AddGuns(SpriteView hull)
    {
        var picture = hull.Picture!;
        var flashes = new List<SceneObject>();
        foreach (var gun in guns)
            for (var i = 0; picture.Socket($"{gun}-{i}") is not null; i++)
            {
                var turret = new SceneObject("Gun", hull.Object).Add<SpriteView>(view =>
                {
                    view.Picture = hull.World.Sprites[$"ship-{gun}-0"];
                    view.Heading = Headings.Of(Vector3.UnitX);
                    view.Order = 5;
                });
                Attach(turret.Object, hull, $"{gun}-{i}");
                AddFlash(turret, "muzzle", gun == "gun" ? "cannon" : "heavy");
            }
        // The hospital ship has no guns, only a place from which it fires its healing skill
        if (picture.Socket("muzzle-0") is not null)
            AddFlash(hull, "muzzle-0", "cannon");
        return [.. flashes];

        void AddFlash(SpriteView on, string socket, string size)
        {
            var flash = on.World.Templates.Find($"FX/Muzzle/fx_muzzle_{size}_01")!.Make(on.Object);
            Attach(flash, on, socket);
            flash.Active = false;
            flashes.Add(flash);
        }
    }

    static void Attach(SceneObject part, SpriteView on, string socket) =>
        part.Add<SocketAttachment>(attachment =>
        {
            attachment.To = on;
            attachment.Socket = socket;
        });

    /// <summary>
    /// Adds white water along the hull and foam that drifts away behind it: the ship holds its position against the current.
    /// </summary>
    static void AddWake(SceneObject root, SpriteView hull, bool toRight)
    {
        const float painted = 8;
        var sprites = root.World.Sprites;
        var size = hull.Picture!.At(0, out _)!.Reach.Width / painted;
        new SceneObject("Wake", root) { LocalScale = new(size) }.Add<SpriteView>(water =>
        {
            water.Picture = sprites.Clip("ship-wake").Frames[0];
            water.Tier = Tier.Ground;
            water.Flip = !toRight;
        });
        var astern = Headings.Direction(toRight ? 12 : 4);
        new SceneObject("Foam", root) { LocalPosition = astern * painted / 2 * size }.Add<Particles>(foam =>
        {
            foam.Clip = sprites.Clip("foam");
            foam.Rate = 1.6f;
            foam.Loops = true;
            foam.Life = new(2.5f, 4);
            foam.Size = new(0.7f * size, 1.1f * size);
            foam.Radius = 0.6f * size;
            foam.Direction = astern;
            foam.Speed = new(0.5f, 0.9f);
            foam.FadeIn = 0.3f;
            foam.Varies = true;
            foam.Tier = Tier.Ground;
        });
    }
}
