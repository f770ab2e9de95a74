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

    public IEnumerable<Job> Jobs() =>
        Gallery.All().Select(scene => new Job(scene.Name, () => Key(scene), () => Make(scene)) { IsPure = true });

    static string Key(Scene scene)
    {
        using var fingerprint = scene.GetFingerprint().AddSources("Art/PaintingMaker.cs");
        return fingerprint.ToString();
    }

    static Product Make(Scene scene)
    {
        var (easel, background, foreground) = Paint(
            scene,
            scene.IsSquare ? SquareWidth
                : scene.FullScreenName is null ? FilmWidth
                : CoverWidth
        );
        if (scene.IsSquare)
            return new() { Files = { ($"{scene.Name}.webp", easel.Finish(background, foreground).ToFile(Quality)) } };
        var product = new Product
        {
            Files =
            {
                ($"{scene.Name}-behind.webp", background.ToFile(Quality)),
                ($"{scene.Name}-before.webp", foreground.ToFile(Quality)),
            },
        };
        if (scene.FullScreenName is not null)
            product.Files.Add(($"{scene.FullScreenName}.webp", easel.Finish(background, foreground).ToFile(Quality)));
        return product;
    }

    static (Easel Easel, Layer Background, Layer Foreground) Paint(Scene scene, int width)
    {
        var easel = new Easel(scene, width, scene.IsSquare ? width : width / 2);
        var (background, foreground) = easel.Paint();
        return (easel, background, foreground);
    }

    /// <summary>Saves a small draft, to look at while painting. False if there is no such scene.</summary>
    public static bool Save(string name, string file, int width)
    {
        if (Gallery.All().FirstOrDefault(scene => scene.Name == name) is not { } scene)
            return false;
        var (easel, background, foreground) = Paint(scene, width);
        File.WriteAllBytes(file, easel.Finish(background, foreground).Picture.ToPng());
        return true;
    }
}
