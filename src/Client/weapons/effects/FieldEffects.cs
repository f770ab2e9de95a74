namespace Foothold.Client;

/// <summary>Effects that lie on the field itself.</summary>
static class FieldEffects
{
    public static IEnumerable<Template> Templates =>
        [
            Sparkle("43_EFX_Get_Gold01", "sparkle-gold"),
            Sparkle("43_EFX_Get_Iron01", "sparkle-iron"),
            Sparkle("43_EFX_Get_Gas01", "sparkle-gas"),
            Sparkle("43_EFX_Get_titanium01", "sparkle-titanium"),
            Sparkle("43_EFX_Get_Dia", "sparkle-gem"),
            new("FX/BombMark", Scorched),
            Once("FX/Mark_Environment/FX_Mine_G_Area", "target-red", Tier.Ground),
            Once("FX/Collapse", "collapse"),
            Once("FX/Dust", "dust"),
            Once("FX/Fire", "fire"),
            Once("FX/fx_unitdrouppoint_01", "move-marker", Tier.Ground),
            new(
                "FX/DropFlag",
                root =>
                    root.Add<SpriteView>(view =>
                        view.Picture = root.World.Sprites[
                            $"{(UserData.instance.OrNone()?.MyNation().Contains('G') == true ? "g" : "u")}-group-flag"
                        ]
                    )
            ),
        ];

    /// <summary>Whoever puts it says how wide it is, not how far from its middle.</summary>
    static void Scorched(SceneObject root)
    {
        var ground = new SceneObject("Ground", root) { LocalScale = new(0.5f) };
        ground.Add<SpriteView>(view => view.Tier = Tier.Ground);
        ground.Add<ClipPlayer>().Play(root.World.Sprites.Clip("scorch"));
    }

    static Template Sparkle(string name, string clip) =>
        new(
            $"FX/Mark_Environment/{name}",
            root =>
                root.Add<Particles>(sparks =>
                {
                    sparks.Clip = sparks.World.Sprites.Clip(clip);
                    sparks.Burst = 5;
                    sparks.Most = 5;
                    sparks.Life = new(0.6f, 1);
                    sparks.Speed = new(1, 2);
                    sparks.Spread = 50;
                    sparks.FadeOut = 0.4f;
                })
        );

    static Template Once(string path, string clip, Tier tier = Tier.Standing) =>
        new(
            path,
            root =>
            {
                root.Add<SpriteView>(view => view.Tier = tier);
                root.Add<ClipPlayer>().Play(root.World.Sprites.Clip(clip));
            }
        );
}
