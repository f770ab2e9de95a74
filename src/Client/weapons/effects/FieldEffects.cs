namespace Foothold.Client;

/// <summary>Effects on the ground, and those of buildings that burn or collapse.</summary>
static class FieldEffects
{
    /// <summary>The sparkles for each of the four resources, and for gems.</summary>
    public static readonly string[] Sparks =
    [
        "FX/Mark_Environment/43_EFX_Get_Gold01",
        "FX/Mark_Environment/43_EFX_Get_Iron01",
        "FX/Mark_Environment/43_EFX_Get_Gas01",
        "FX/Mark_Environment/43_EFX_Get_titanium01",
        "FX/Mark_Environment/43_EFX_Get_Dia",
    ];

    public static IEnumerable<Template> Templates =>
        [
            Sparkle(Sparks[0], "sparkle-gold"),
            Sparkle(Sparks[1], "sparkle-iron"),
            Sparkle(Sparks[2], "sparkle-gas"),
            Sparkle(Sparks[3], "sparkle-titanium"),
            Sparkle(Sparks[4], "sparkle-gem"),
            GainResourceFx.Template,
            new("FX/BombMark", Scorched),
            Once("FX/Mark_Environment/FX_Mine_G_Area", "target-red", Tier.Ground),
            Once("FX/Collapse", "collapse"),
            Once("FX/Dust", "dust"),
            Once("FX/Fire", "fire"),
            Once("FX/fx_unitdrouppoint_01", "move-marker", Tier.Ground),
            new(
                "FX/DropFlag",
                root => root.Add<SpriteView>(view => view.Picture = root.World.Sprites[$"{(Nations.IsGaldria ? "g" : "u")}-group-flag"])
            ),
        ];

    /// <summary>
    /// Builds a scorch mark. It is drawn at half size, because callers scale it by its width and not by its radius.
    /// </summary>
    static void Scorched(SceneObject root)
    {
        var ground = new SceneObject("Ground", root) { LocalScale = new(0.5f) };
        ground.Add<SpriteView>(view => view.Tier = Tier.Ground);
        ground.Add<ClipPlayer>().Play(root.World.Sprites.Clip("scorch"));
    }

    static Template Sparkle(string path, string clip) =>
        new(
            path,
            root =>
                root.Add<Particles>(sparks =>
                {
                    sparks.Clip = sparks.World.Sprites.Clip(clip);
                    sparks.Burst = 5;
                    sparks.MaxCount = 5;
                    sparks.Life = new(0.6f, 1);
                    sparks.Speed = new(1, 2);
                    sparks.Spread = 50;
                    sparks.FadeOut = 0.4f;
                })
        );

    static Template Once(string path, string clip, Tier tier = Tier.Standing) => WeaponModels.Once(path, clip, tier, order: 0);
}
