namespace Foothold.Client;

/// <summary>Dust around a building in the moment in which it changes.</summary>
public sealed class BuildingCover : Component
{
    const float Part = 0.5f, Thick = 3;

    public static readonly Template Template = new("Building/Upgrade04_ani", root =>
    {
        root.Add<Particles>(dust => (dust.Clip, dust.Loops, dust.Life, dust.Size, dust.Speed, dust.FadeIn, dust.FadeOut, dust.Varies, dust.Order) =
            (dust.World.Sprites.Clip("dust"), true, new(0.7f, 1.1f), new(1.6f, 2.4f), new(0.2f, 0.8f), 0.15f, 0.4f, true, 20));
        root.Add<BuildingCover>();
    });

    /// <summary>A larger place needs more of it.</summary>
    public void Over(float cells)
    {
        var dust = Object.Need<Particles>();
        (dust.Radius, dust.Rate) = (cells * Part, cells * cells * Thick);
        // It was put here after it began
        dust.Restart();
    }

    /// <summary>No more dust is raised; what there is settles.</summary>
    public void Hide() => Object.Need<Particles>().Emits = false;
}
