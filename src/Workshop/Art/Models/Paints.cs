using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Models;

/// <summary>Every paint in the game. Change a colour here and all sprites follow.</summary>
public static class Paints
{
    // Wood, stone and cloth
    public static readonly Material Timber = Material.Of("c08a52").With(Patterns.Planks(0.22f));
    public static readonly Material TimberAcross = Material.Of("c08a52").With(Patterns.Planks(0.2f, turned: true));
    public static readonly Material DarkTimber = Material.Of("7d5232").With(Patterns.Planks(0.2f));
    public static readonly Material Beam = Material.Of("95643a", wear: 0.5f).With(Patterns.Speckled(0.3f));
    public static readonly Material DarkBeam = Material.Of("5e3f28", wear: 0.5f);
    public static readonly Material Plaster = Material
        .Of("efdcb0")
        .With(Patterns.Speckled(0.16f, 0.6f))
        .With(Patterns.Stained("c9a877", 0.35f, 0.7f));
    public static readonly Material Brick = Material.Of("c0603f").With(Patterns.Bricks());
    public static readonly Material PaleBrick = Material.Of("d9a066").With(Patterns.Bricks(mortar: "efd9ad"));
    public static readonly Material Stone = Material.Of("a9a497", wear: 0.5f).With(Patterns.Speckled(0.3f));
    public static readonly Material Concrete = Material.Of("c2bba9", wear: 0.45f).With(Patterns.Concrete());
    public static readonly Material SmoothConcrete = Material.Of("d0c9b6", wear: 0.5f).With(Patterns.Concrete(0));
    public static readonly Material Paving = Material.Of("b8a98a", wear: 0.3f).With(Patterns.Concrete(0.7f));
    public static readonly Material Earth = Material.Of("a98a5c", wear: 0.1f).With(Patterns.Speckled(0.35f, 0.35f));
    public static readonly Material Canvas = Material.Of("d3bd86").With(Patterns.Canvas());
    public static readonly Material Sandbag = Material.Of("cdb587", gloss: 0.05f, wear: 0.25f).With(Patterns.Speckled(0.25f, 0.2f));

    // Metal and glass
    public static readonly Material Steel = Material.Of("8d99a3", 0.45f, 0.25f, 0.5f).With(Patterns.Plates());
    public static readonly Material PlainSteel = Material.Of("98a3ac", 0.45f, 0.25f, 0.5f);
    public static readonly Material DarkSteel = Material.Of("4a5058", 0.4f, 0.2f, 0.6f);
    public static readonly Material Rubber = Material.Of("33312f", 0.15f, 0, 0.5f);
    public static readonly Material Rust = Material.Of("a0603a", 0.15f).With(Patterns.Stained("6d4630", 0.6f));
    public static readonly Material Tin = Material
        .Of("b4bcbd", 0.35f, 0.15f)
        .With(Patterns.Corrugated())
        .With(Patterns.Stained("a5714a", 0.45f, 0.8f));
    public static readonly Material Gold = Material.Of("f5ad22", 0.75f, 0.3f, 0.7f);
    public static readonly Material Brass = Material.Of("e0a93a", 0.5f, 0.2f, 0.6f);
    public static readonly Material Glass = Material.Of("4f7890", 0.9f);
    public static readonly Material LitGlass = Material.Of("ffcf6b", 0.6f).Lit("ffb648", 0.55f);
    public static readonly Material Spark = Material.Of("7cc8f5", 0.6f).Lit("58b4ff", 0.9f);
    public static readonly Material Ember = Material.Of("ff7a1e").Lit("ff6a14", 1.6f);
    public static readonly Material Lamp = Material.Of("fff0c0").Lit("ffe9a8", 1.2f);
    public static readonly Material MedicGreen = Material.Of("2f9a56", 0.2f);
    public static readonly Material White = Material.Of("f4f0e2", 0.2f);
    public static readonly Material Red = Material.Of("cc3a2b", 0.35f);
    public static readonly Material Hazard = Material.Of("f0b52c", 0.25f).With(Patterns.Stripes("3a3733"));

    // Roofs tell at a glance what a building is for
    public static Material TiledRoof(string hex) => Material.Of(hex, 0.1f).With(Patterns.Tiles());

    public static Material TinRoof(string hex) => Material.Of(hex, 0.35f, 0.1f, 0.5f).With(Patterns.Corrugated(0.18f, turned: true));

    // Nature
    public static readonly Material Bark = Material.Of("7c5a3c", 0.05f).With(Patterns.Speckled(0.4f, 0.15f));
    public static readonly Material Rock = Material
        .Of("9c978f", 0.08f, wear: 0.7f)
        .With(Patterns.Speckled(0.3f, 0.4f))
        .With(Patterns.Stained("7f8a4c", 0.45f, 0.5f));

    public static Material Leaves(string dark, string sunny) =>
        (Material.Of(dark, 0.05f) with { Leafy = true }).With(Patterns.Leaves(sunny));
}
