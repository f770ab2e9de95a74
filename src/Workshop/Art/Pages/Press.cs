using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art.Pages;

/// Draws everything, packs it and reports how long that took.
public static class Press
{
    const float PixelsPerUnit = 64;

    sealed record Print(string Group, string Name, SKBitmap Picture, Vector2 Anchor);

    public static void Run(string folder)
    {
        var clock = Stopwatch.StartNew();
        var prints = new ConcurrentBag<Print>();
        var sockets = new ConcurrentBag<string>();
        // The slowest first, so that no core waits at the end
        var poses = Roster.All().OrderBy(p => p.Views).ToList();
        Parallel.ForEach(Partitioner.Create(poses, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, pose => Draw(pose, prints, sockets));
        Console.WriteLine($"models: {prints.Count} sprites in {clock.Elapsed.TotalSeconds:0.0} s on {Environment.ProcessorCount} cores");

        clock.Restart();
        var books = Library.All().Select(recipe => recipe.Make()).ToList();
        foreach (var book in books)
            for (var i = 0; i < book.Frames.Length; i++)
            {
                if (book.Frames[i].Body is { } body)
                    prints.Add(new("effects", $"{book.Name}@{i}", body.Picture, body.Anchor));
                if (book.Frames[i].Glow is { } glow)
                    prints.Add(new("glows", $"{book.Name}-glow@{i}", glow.Picture, glow.Anchor));
            }
        Console.WriteLine($"effects: {books.Sum(b => b.Frames.Length)} frames in {clock.Elapsed.TotalSeconds:0.0} s");

        foreach (var group in prints.GroupBy(p => p.Group).OrderBy(g => g.Key))
            Console.WriteLine($"  {group.Key,-9} {group.Count(),5} pictures {group.Sum(p => (long)p.Picture.Width * p.Picture.Height) / 1e6,6:0.0} megapixels");
        var atlas = new AtlasPacker(4096);
        atlas.Pack(prints.Select(p => (p.Name, p.Picture, p.Anchor)));
        var bytes = atlas.Save(folder);
        File.WriteAllLines(Path.Combine(folder, "sockets.tsv"), sockets.Order(StringComparer.Ordinal));
        File.WriteAllLines(Path.Combine(folder, "effects.tsv"), books.Select(b => string.Create(CultureInfo.InvariantCulture, $"{b.Name}\t{b.Frames.Length}\t{b.Seconds}\t{b.PixelsPerUnit}\t{(b.Loops ? "loop" : "once")}")));
        Console.WriteLine($"atlas: {atlas.Pages} pages of 4096 x 4096, {bytes / 1e6:0.0} MB as PNG");
    }

    static void Draw(Pose pose, ConcurrentBag<Print> prints, ConcurrentBag<string> sockets)
    {
        var renderer = new SpriteRenderer(Modeler.Build(pose.Make), threads: 1);
        switch (pose.Views)
        {
            case Views.Still:
                var still = renderer.Draw(PixelsPerUnit, LightRig.Village);
                prints.Add(new("still", pose.Name, still.Baked(), still.Anchor));
                Note(pose.Name, still, false, sockets);
                break;
            case Views.Turning:
                for (var heading = 0; heading <= 8; heading++)
                {
                    var side = renderer.Draw(PixelsPerUnit, LightRig.Mirrored, GameCamera.YawOfHeading(heading), pose.Pitch, shadow: false);
                    prints.Add(new(pose.Pitch == GameCamera.PeoplePitch ? "people" : "machines", $"{pose.Name}@{heading}", side.Body, side.Anchor));
                    Note($"{pose.Name}@{heading}", side, false, sockets);
                    if (heading is > 0 and < 8)
                        Note($"{pose.Name}@{16 - heading}", side, true, sockets);
                }
                break;
            case Views.Shadow:
                for (var heading = 0; heading < 16; heading++)
                {
                    var cast = renderer.Draw(PixelsPerUnit / 2, LightRig.Village, GameCamera.YawOfHeading(heading), flying: true);
                    prints.Add(new("shadows", $"{pose.Name}@{heading}", cast.Shadow, cast.Anchor));
                }
                break;
        }
    }

    /// One line per socket and direction: picture, socket, x and y in pixels from the anchor.
    static void Note(string name, Sprite sprite, bool mirrored, ConcurrentBag<string> sockets)
    {
        foreach (var (socket, at) in sprite.Sockets)
            sockets.Add(string.Create(CultureInfo.InvariantCulture, $"{name}\t{socket}\t{(mirrored ? -at.X : at.X):0.0}\t{at.Y:0.0}"));
    }
}
