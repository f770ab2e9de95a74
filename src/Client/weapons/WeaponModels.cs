namespace Foothold.Client;

/// <summary>Creates all projectiles, muzzle flashes and effects of hits.</summary>
static class WeaponModels
{
    public const string DefaultMuzzle = "FX/Muzzle/fx_muzzle_rifle_01";
    const string Ammunition = "Weapon Prefabs/";
    const string SmallBlast = "FX/Weapon_Hitting/fx_GrenadeToUnit_01";
    const string MediumBlast = "FX/Weapon_Hitting/fx_ShellToUnit_01";
    const string Shock = "FX/Weapon_Hitting/fx_ShockToUnit_01";
    const int OverPeople = 8;
    const int FlareRange = 8;

    /// <summary>Returns the template of the ammunition with this ammoId.</summary>
    public static string Of(string? ammoId) => Ammunition + (ammoId is null or "rifle" or "bullet" or "mine" ? "riffle_bullet_01" : ammoId);

    /// <summary>
    /// Returns the muzzle flash for this ammoId. Large guns have a larger one; healing, flame-throwers and hand grenades have none.
    /// </summary>
    public static string MuzzleOf(string? ammoId) =>
        ammoId switch
        {
            "heal" or "flame" or "grenade" => "FX/Muzzle/none",
            "shell" or "rocket" or "shock" => "FX/Muzzle/fx_muzzle_cannon_01",
            _ => DefaultMuzzle,
        };

    public static IEnumerable<Template> Templates =>
        [
            Bullet("riffle_bullet_01"),
            Bullet("machinegun"),
            Missile(Ammunition + "grenade", "shell", 2, 0.2f, SmallBlast),
            Missile(Ammunition + "mortar", "shell", 9, 0.25f, MediumBlast),
            Missile(Ammunition + "shell", "shell", 0.6f, 0.9f, MediumBlast),
            Missile(
                Ammunition + "rocket",
                "missile",
                1.5f,
                BattleRules.RocketSpeed / Client.Missile.StartSpeed,
                MediumBlast,
                trail: "trail"
            ),
            Missile(Ammunition + "shock", "shell", 4, 0.3f, Shock, Client.Missile.FinishType.Stun),
            new(Ammunition + "flame", root => AddClip(root, "flame-cone", Tier.Standing, points: true).Object.Add<Flame>()),
            new("Object/Sphere Dmg", root => AddClip(root, "fire", Tier.Standing).Object.Add<BuffObject>()),
            new(Heal.Path, root => AddClip(root, "heal", Tier.Ground).Object.Add<Heal>()),
            new(Ammunition + "fx_FlameToUnit_01", root => AddClip(root, "burning", Tier.Standing).Object.Add<Buff>()),
            trace,
            hit,
            splinters,
            dust,
            sparks,
            Once(SmallBlast, "blast-small"),
            Once(MediumBlast, "blast-medium"),
            Once("FX_1/33_EFX_DST_BLD02", "blast-large"),
            Once("FX/BlastHuge", "blast-huge"),
            Once(Shock, "stun"),
            Once("FX/Weapon_Hitting/fx_TurncoatToUnit_01", "turncoat"),
            Once("FX/Weapon_Hitting/fx_SteamToUnit_01", "steam-up"),
            new("FX/Flare", BuildFlare),
            WeaponTypeFlare.Template,
            WeaponTypeHeal.Template,
            Flash(DefaultMuzzle, "muzzle-rifle"),
            Flash("FX/Muzzle/fx_muzzle_cannon_01", "muzzle-cannon"),
            Flash("FX/Muzzle/fx_muzzle_heavy_01", "muzzle-heavy"),
            new("FX/Muzzle/none", _ => { }),
            Once("FX/Mark_Environment/FX_MCWave_Damage", "stunned", Tier.Top),
            Once("FX/Mark_Environment/fx_Chaos", "turned"),
            Once("FX/Mark_Environment/fx_SteamPack", "forced-march"),
            Once("FX/Mark_Environment/fx_Healed", "healed"),
            BattleMarks.Target,
            BattleMarks.Print,
            new("Weapon Prefabs/smoke", root => BuildCloud(root, "smoke-screen", Smoke.Type.Smoke)),
            new("Weapon Prefabs/gas", root => BuildCloud(root, "poison", Smoke.Type.Poison)),
        ];

    static readonly Template trace = new(
        "FX/Trace",
        root =>
        {
            AddClip(root, "tracer", Tier.Flying, points: true);
            root.Add<Trace>();
        }
    );
    static readonly Template hit = Once("FX/Weapon_Hitting/fx_RifleToUnit_01", "hit-earth");
    static readonly Template splinters = Once("FX/Weapon_Hitting/fx_RifleToWood_01", "hit-wood");
    static readonly Template dust = Once("FX/Weapon_Hitting/fx_RifleToStone_01", "hit-stone");
    static readonly Template sparks = Once("FX/Weapon_Hitting/fx_RifleToMetal_01", "hit-metal");

    public static Template Once(string path, string clip, Tier tier = Tier.Standing, int order = OverPeople) =>
        new(path, root => AddClip(root, clip, tier, order: order));

    public static SpriteView AddClip(SceneObject root, string clip, Tier tier, bool points = false, int order = OverPeople)
    {
        var view = root.Add<SpriteView>(view =>
        {
            view.Tier = tier;
            view.Points = points;
            view.Order = order;
        });
        root.Add<ClipPlayer>().Play(root.World.Sprites.Clip(clip));
        return view;
    }

    /// <summary>Builds a flare that hangs in the air, above the circle in which it reveals mines.</summary>
    static void BuildFlare(SceneObject root)
    {
        AddClip(root, "flare", Tier.Flying);
        AddClip(new("Ground", root) { LocalScale = new(FlareRange / 2.5f) }, "range-far", Tier.Ground);
    }

    static Template Flash(string path, string clip) => new(path, root => AddClip(root, clip, Tier.Standing, points: true));

    static Template Bullet(string name) =>
        new(
            Ammunition + name,
            root =>
                root.Add<Bullet>(shot =>
                {
                    shot.trace = trace;
                    shot.boomEft = hit;
                    shot.wood = splinters;
                    shot.stone = dust;
                    shot.metal = sparks;
                })
        );

    /// <param name="height">The height of its arc at the weapon's full range.</param>
    /// <param name="boom">The effect where it lands.</param>
    public static Template Missile(
        string path,
        string clip,
        float height,
        float speed,
        string boom,
        Missile.FinishType finish = Client.Missile.FinishType.Boom,
        string? trail = null
    ) =>
        new(
            path,
            root =>
            {
                // Shells that bring help, light or smoke make their sound when they are fired
                var sound = finish is Client.Missile.FinishType.Boom or Client.Missile.FinishType.Stun or Client.Missile.FinishType.Disturb
                    ? ArrivalOf(root, path)
                    : null;
                var body = new SceneObject("Body", root);
                AddClip(body, clip, Tier.Flying, points: true);
                if (trail is not null)
                    Trail(body, trail);
                root.Add<Missile>(shot =>
                {
                    shot.img = body;
                    shot.shot_y = height;
                    shot.shot_speed = speed;
                    shot.boomEft = root.World.Templates.Find(boom);
                    shot.boomSound = sound;
                    shot.finishType = finish;
                });
            }
        );

    /// <summary>Finds the sound that a projectile makes when it lands.</summary>
    public static Sound? ArrivalOf(SceneObject shot, string path) => shot.World.Sounds.Find($"hit.{path[(path.LastIndexOf('/') + 1)..]}");

    /// <summary>Adds a trail of smoke behind a projectile.</summary>
    public static void Trail(SceneObject body, string clip) =>
        body.Add<Particles>(smoke =>
        {
            smoke.Clip = body.World.Sprites.Clip(clip);
            smoke.RatePerUnit = 5;
            smoke.Life = 0.7f;
            smoke.Size = 0.5f;
            smoke.Growth = 2;
            smoke.FadeOut = 0.7f;
            smoke.Loops = true;
            smoke.Tier = Tier.Flying;
        });

    static void BuildCloud(SceneObject root, string clip, Smoke.Type type)
    {
        root.Add<Particles>(cloud =>
        {
            cloud.Clip = root.World.Sprites.Clip(clip);
            cloud.Rate = 6;
            cloud.Life = new(1.5f, 2.5f);
            cloud.Size = new(1.2f, 2);
            cloud.FadeIn = 0.2f;
            cloud.FadeOut = 0.5f;
            cloud.Varies = true;
            cloud.Order = OverPeople;
        });
        root.Add<Smoke>(smoke => smoke.type = type);
    }
}
