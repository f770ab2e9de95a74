namespace Foothold.Client;

/// <summary>Markers on the field that only the player sees.</summary>
static class BattleMarks
{
    const float ArrowHeight = 1.6f;

    /// <summary>Tracks and footprints on the ground.</summary>
    public static readonly Template Print = new("FX/Print", root => root.Add<SpriteView>(view => view.Tier = Tier.Ground));

    /// <summary>The ring under each soldier of a selected squad; larger under vehicles.</summary>
    public static readonly Template Selected = new(
        "FX/Chosen",
        root =>
            root.Add<GroundMark>(ring =>
            {
                ring.Shape = GroundMark.Circle(0.6f);
                ring.Fill = Theme.Brass.Fade(.3f);
                ring.Line = Theme.Brass;
                ring.Width = 0.13f;
                ring.Order = 2;
            })
    );

    /// <summary>The spot under guards who wear the player's own uniform.</summary>
    public static readonly Template Foe = new(
        "FX/Foe",
        root =>
            root.Add<GroundMark>(spot =>
            {
                spot.Shape = GroundMark.Circle(0.5f);
                spot.Fill = Theme.FillBad.Fade(.45f);
            })
    );

    /// <summary>The ring around the target of an order, with an arrow bouncing above it.</summary>
    public static readonly Template Target = new(
        "FX/Mark_Environment/fx_Skill13ToLand_05_Building",
        root =>
        {
            Play(root, "target-ring", Tier.Ground);
            Play(new SceneObject("Arrow", root) { LocalPosition = new(0, ArrowHeight, 0) }, "target-arrow", Tier.Top);
        }
    );

    static void Play(SceneObject root, string clip, Tier tier)
    {
        root.Add<SpriteView>(view => view.Tier = tier);
        root.Add<ClipPlayer>().Play(root.World.Sprites.Clip(clip));
    }
}
