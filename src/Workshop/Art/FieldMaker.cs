using Foothold.Workshop.Art.Fields;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art;

/// <summary>
/// The grounds of all fields, from the plans in a folder: a picture in strips, which the game reads on all cores, its position
/// in "index.tsv", and a list of the plants on it.
/// </summary>
public sealed class FieldMaker(string plans) : IMaker, IReferring
{
    const int Strips = 8;

    static readonly string[] sources =
    [
        "Art/FieldMaker.cs",
        "Art/Fields/",
        "Art/Paint/",
        "Art/Shapes/Dice.cs",
        "Art/Sprites/Picture.cs",
        "Art/Light/Camera.cs",
    ];

    public string Folder => "fields";

    public IEnumerable<Job> Jobs() =>
        [
            .. Directory
                .GetFiles(plans, "*.txt")
                .Select(plan => new Job(Path.GetFileNameWithoutExtension(plan), () => Key(File.ReadAllText(plan)), () => Make(plan))
                {
                    IsBig = true,
                    Seconds = 9,
                }),
            Tile("water-0", Tiles.Swell),
            Tile("water-1", Tiles.Crests),
            Tile("grain", Tiles.Grain),
        ];

    public IEnumerable<Reference> References() =>
        from plan in Directory.GetFiles(plans, "*.txt")
        from placed in new FieldPlan(plan).Placed
        select new Reference(plan, placed.Row, "sprites", placed.Sprite);

    static string Key(string text)
    {
        using var fingerprint = new Fingerprint().AddSources(sources).Add(text);
        return fingerprint.ToString();
    }

    static Job Tile(string name, Func<Picture> paint) =>
        new(name, () => Key(name), () => new Product { Files = { ($"{name}.png", paint().ToPng()) } }) { IsPure = true };

    static Product Make(string plan)
    {
        var name = Path.GetFileNameWithoutExtension(plan);
        var field = new Field(new(plan));
        var product = new Product();
        var ground = new GroundPainter(field).Paint().Crop(margin: 0)!;
        product.Files.AddRange(ParallelWork.Do([.. Enumerable.Range(0, Strips)], i => ($"{name}-{i}.png", Strip(i).ToPng())));
        product.Add(
            "index.tsv",
            name,
            name,
            0,
            0,
            ground.Width,
            ground.Height,
            MathF.Round(ground.Anchor.X, 2),
            MathF.Round(ground.Anchor.Y, 2),
            Field.PixelsPerUnit
        );
        foreach (var (sprite, at, size) in Growth.All(field))
            product.Add($"{name}.tsv", sprite, MathF.Round(at.X, 2), MathF.Round(at.Y, 2), MathF.Round(size, 2));
        product.Add($"{name}-ways.tsv", ["camera", .. field.Plan["camera"].First()]);
        foreach (var (i, water) in field.Plan["water"].Index())
            AddWay($"shore-{i}", FieldPlan.Places(water));
        foreach (var (way, through) in field.Plan.Ways)
            AddWay(way, through);
        return product;

        Picture Strip(int number)
        {
            int top = ground.Height * number / Strips;
            int bottom = ground.Height * (number + 1) / Strips;
            return new(ground.Width, bottom - top, ground.Pixels[(top * ground.Width)..(bottom * ground.Width)], default);
        }

        void AddWay(string way, Vector2[] through) =>
            product.Add(
                $"{name}-ways.tsv",
                [way, .. Shore.Smooth(through).SelectMany(at => (object[])[MathF.Round(at.X, 2), MathF.Round(at.Y, 2)])]
            );
    }
}
