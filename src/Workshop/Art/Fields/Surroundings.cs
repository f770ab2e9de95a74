using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art.Fields;

/// <summary>
/// Trodden earth around a building of a given size in cells: "yard-3" and so on, and on a squad's parade ground: "yard-squad".
/// It is drawn flat, below all shadows, and ties buildings to the ground wherever they are.
/// </summary>
static class Surroundings
{
    const float Scale = Field.PixelsPerUnit;
    const float Margin = 0.9f;

    public static IEnumerable<Job> Jobs() =>
        [.. ((int[])[1, 2, 3, 4, 5, 7]).Select(cells => Yard($"{cells}", new(cells))), Yard("squad", new(4, 6.4f))];

    static Job Yard(string name, Vector2 cells) =>
        new(
            $"yard-{name}",
            Key,
            () =>
            {
                var product = new Product();
                var sheet = new Sheet($"yard-{name}");
                sheet.Add(Paint(cells), Scale, $"yard-{name}");
                sheet.AddTo(product);
                return product;
            }
        )
        {
            IsPure = true,
        };

    static string Key()
    {
        using var fingerprint = new Fingerprint().AddSources(
            "Art/Fields/Surroundings.cs",
            "Art/Fields/Soil.cs",
            "Art/Fields/View.cs",
            "Art/Paint/",
            "Art/Sprites/"
        );
        return fingerprint.ToString();
    }

    static Picture Paint(Vector2 cells)
    {
        var half = cells / 2;
        var seed = cells.X;
        var reach = View.ToScreen(new(half.X + Margin, -half.Y - Margin)).X;
        var view = new View(-reach, -reach, (int)(2 * reach * Scale), (int)(2 * reach * Scale), Scale);
        var picture = new Picture(view.Width, view.Height, new uint[view.Width * view.Height], new(reach * Scale));
        for (var y = 0; y < view.Height; y++)
        for (var x = 0; x < view.Width; x++)
        {
            var at = view.Ground(x, y);
            var off = Vector2.Max(Vector2.Abs(at) - half + new Vector2(0.35f), Vector2.Zero).Length();
            float broad = Noise.Cloudy(new(at * 0.16f, seed));
            float fine = Noise.Cloudy(new(at * 1.3f, 5 + seed));
            var worn = Soil.Worn(0.75f * Noise.Ramp(Margin + 0.3f, 0, off), fine);
            picture.Row(y)[x] = Tone.Pack(Soil.At(broad, fine, Noise.Smooth(new(at * 9, 2))), worn);
        }
        return picture;
    }
}
