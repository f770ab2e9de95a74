namespace Foothold.Client;

/// <summary>Dust around a building at the moment it changes.</summary>
public sealed class BuildingCover : Component
{
    const float RadiusPerCell = 0.5f;
    const float DustPerCell = 3;

    public static readonly Template Template = new(
        "Building/Upgrade04_ani",
        root =>
        {
            root.Add<Particles>(dust =>
            {
                dust.Clip = dust.World.Sprites.Clip("dust");
                dust.Loops = true;
                dust.Life = new(0.7f, 1.1f);
                dust.Size = new(1.6f, 2.4f);
                dust.Speed = new(0.2f, 0.8f);
                dust.FadeIn = 0.15f;
                dust.FadeOut = 0.4f;
                dust.Varies = true;
                dust.Order = 20;
            });
            root.Add<BuildingCover>();
        }
    );

    /// <summary>Covers an area of this many cells across: a larger one needs more dust.</summary>
    public void Over(float cells)
    {
        var dust = Object.Require<Particles>();
        dust.Radius = cells * RadiusPerCell;
        dust.Rate = cells * cells * DustPerCell;
        // The dust had already started before it was put here
        dust.Restart();
    }

    /// <summary>Stops raising dust. The dust that is in the air settles.</summary>
    public void Hide() => Object.Require<Particles>().Emits = false;
}
