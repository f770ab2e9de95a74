using System.Globalization;

namespace Foothold.Stage;

/// <summary>
/// A field as painted by the workshop: its ground, two layers of water drifting under the coast, and its plants. A scene first
/// prepares it and then builds it.
/// </summary>
public sealed class Landscape
{
    /// <summary>Between the two tones of the waves: machines that leave out the waves still show a sea.</summary>
    static readonly SKColor calm = Theme.Hex(0x277998);

    readonly Lazy<GroundPicture> ground;
    readonly Lazy<GroundPicture> swell;
    readonly Lazy<GroundPicture> crests;
    readonly Lazy<GroundPicture> grain;
    readonly List<(string Name, Vector3 At, float Size)> plants = [];
    readonly Dictionary<string, Vector3[]> routes = [];

    /// <summary>The sprites to load when the ground first becomes visible; null if they were loaded in the background.</summary>
    SpriteBook? unseen;

    /// <summary>Finds the field in a folder "fields".</summary>
    public Landscape(string folder, string name)
    {
        var entry =
            Lines("index.tsv").FirstOrDefault(cells => cells[0] == name)
            ?? throw new ArgumentException($"There is no field {name} in {folder}.");
        var (unit, anchor) = (Number(entry[8]), new SKPoint(Number(entry[6]), Number(entry[7])));
        ground = Read(entry[1], unit, anchor);
        LowerLeft = Place(0, Number(entry[5]));
        UpperRight = Place(Number(entry[4]), 0);
        swell = Read("water-0", 32);
        crests = Read("water-1", 32);
        grain = Read("grain", 64);
        foreach (var cells in Lines($"{name}.tsv"))
            plants.Add((cells[0], new(Number(cells[1]), 0, Number(cells[2])), Number(cells[3])));
        if (File.Exists(Path.Combine(folder, $"{name}-ways.tsv")))
            foreach (var cells in Lines($"{name}-ways.tsv"))
                routes[cells[0]] = [.. cells.Skip(1).Select(Number).Chunk(2).Select(at => new Vector3(at[0], 0, at[1]))];

        Vector3 Place(float x, float y)
        {
            var at = Projection.Default.Ground.Invert().MapPoint((x - anchor.X) / unit, (y - anchor.Y) / unit);
            return new(at.X, 0, at.Y);
        }
        Lazy<GroundPicture> Read(string file, float pixelsPerUnit, SKPoint? anchor = null) =>
            new(() =>
            {
                // When the ground becomes visible, so does what stands on it
                unseen?.StartLoading();
                string[] strips =
                [
                    .. Enumerable.Range(0, int.MaxValue).Select(i => Path.Combine(folder, $"{file}-{i}.png")).TakeWhile(File.Exists),
                ];
                return GroundPicture.Read(strips.Length > 0 ? strips : [Path.Combine(folder, $"{file}.png")], pixelsPerUnit, anchor);
            });
        IEnumerable<string[]> Lines(string file) => File.ReadLines(Path.Combine(folder, file)).Select(line => line.Split('\t'));
        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    /// <summary>The place on the ground that is in the lower left corner of its picture.</summary>
    public Vector3 LowerLeft { get; }

    /// <summary>The place on the ground that is in the upper right corner of its picture.</summary>
    public Vector3 UpperRight { get; }

    /// <summary>A path named in the field's plan, point by point; empty if there is none.</summary>
    public Vector3[] Route(string name) => routes.GetValueOrDefault(name, []);

    /// <summary>Loads its pictures, and any others that the field will need.</summary>
    public Task Prepare(SpriteBook sprites, IEnumerable<string> others, IProgress<float>? progress = null)
    {
        var page = sprites.Prepare(plants.Select(plant => plant.Name).Distinct().Concat(others), progress);
        if (!sprites.IsWatched)
        {
            unseen = sprites;
            return page;
        }
        Lazy<GroundPicture>[] grounds = [ground, swell, crests, grain];
        return Task.WhenAll([page, .. grounds.Select(picture => Task.Run(() => picture.Value))]);
    }

    /// <summary>
    /// Creates the objects "Land", "Sea" and "Plants", which then own the pictures. Put plants on the layer of the buildings
    /// and units: they have to be seen by the same camera to be sorted together.
    /// </summary>
    public void Build(SceneObject? parent = null, int plantLayer = 0)
    {
        var land = new SceneObject("Land", parent);
        land.World.Background = calm;
        land.Add<Ground>(g => g.Picture = ground);
        land.Add<Ground>(g =>
        {
            g.Picture = grain;
            g.Order = 1;
            g.Repeats = true;
            g.MinPixelsPerUnit = 40;
        });
        var sea = new SceneObject("Sea", parent);
        sea.Add<Ground>(g =>
        {
            g.Picture = swell;
            g.Order = -2;
            g.Repeats = true;
            g.Drift = new(0.12f, 0.05f);
        });
        sea.Add<Ground>(g =>
        {
            g.Picture = crests;
            g.Order = -1;
            g.Repeats = true;
            g.Drift = new(-0.1f, 0.12f);
        });
        var wood = new SceneObject("Plants", parent) { Layer = plantLayer };
        foreach (var (name, at, size) in plants)
            new SceneObject(name, wood) { LocalPosition = at, LocalScale = new(size) }.Add<SpriteView>(view =>
                view.Picture = wood.World.Sprites[name]
            );
    }
}
