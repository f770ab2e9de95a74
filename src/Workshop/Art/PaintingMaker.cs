using Foothold.Workshop.Art.Paintings;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art;

/// <summary>
/// Full-screen paintings. The opening film pans across the same scenes, so it has each of them in two layers, one behind the
/// other.
/// </summary>
public sealed class PaintingMaker : IMaker
{
    // The film shows its scenes in a smaller area than a full screen, but zooms in on them
    const int CoverWidth = 2160;
    const int FilmWidth = 1800;

    const int SquareWidth = 900;
    const int Quality = 88;

    public string Folder => "paintings";

    public IEnumerable<Work> Works() =>
        Gallery.All().Select(scene => new Work(scene.Name, () => Key(scene), () => Make(scene)) { IsPure = true });

    static string Key(Scene scene)
    {
        using var print = scene.Print().AddSources("Art/PaintingMaker.cs");
        return print.ToString();
    }

    static Product Make(Scene scene)
    {
        var (easel, behind, before) = Paint(
            scene,
            scene.IsSquare ? SquareWidth
                : scene.Cover is null ? FilmWidth
                : CoverWidth
        );
        if (scene.IsSquare)
            return new() { Files = { ($"{scene.Name}.webp", easel.Finish(behind, before).ToFile(Quality)) } };
        var product = new Product
        {
            Files = { ($"{scene.Name}-behind.webp", behind.ToFile(Quality)), ($"{scene.Name}-before.webp", before.ToFile(Quality)) },
        };
        if (scene.Cover is not null)
            product.Files.Add(($"{scene.Cover}.webp", easel.Finish(behind, before).ToFile(Quality)));
        return product;
    }

    static (Easel Easel, Layer Behind, Layer Before) Paint(Scene scene, int width)
    {
        var easel = new Easel(scene, width, scene.IsSquare ? width : width / 2);
        var (behind, before) = easel.Paint();
        return (easel, behind, before);
    }

    /// <summary>Saves a small draft, to look at while painting. False if there is no such scene.</summary>
    public static bool Save(string name, string file, int width)
    {
        if (Gallery.All().FirstOrDefault(scene => scene.Name == name) is not { } scene)
            return false;
        var (easel, behind, before) = Paint(scene, width);
        File.WriteAllBytes(file, easel.Finish(behind, before).Picture.ToPng(1));
        return true;
    }
}
