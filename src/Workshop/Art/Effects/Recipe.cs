using System.Runtime.CompilerServices;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art.Effects;

/// <summary>
/// How an effect is painted, frame by frame: time runs from 0 to 1, which loops never reach. Room is how far it extends to the
/// left, up, right and down.
/// </summary>
public sealed record Recipe(
    string Name,
    int Frames,
    float Seconds,
    Vector4 Room,
    Action<EffectFrame, float> Paint,
    bool Loops = false,
    float PixelsPerUnit = 48,
    [CallerFilePath] string Source = ""
)
{
    /// <summary>Where it is among the workshop's sources; null if it isn't an effect for the field.</summary>
    public string? Place => Source.Split('/', '\\') is [.., "Effects", var file] ? $"Art/Effects/{file}" : null;

    /// <summary>An effect changes with its own source file, and with the code shared by all of them.</summary>
    public string Key()
    {
        using var print = new Fingerprint().AddSources(Place!, "Art/Effects/Painting/", "Art/Light/", "Art/Paint/", "Art/Shapes/Dice.cs");
        return print.ToString();
    }

    public Product Make()
    {
        var frames = new (Picture? Body, Picture? Glow)[Frames];
        Parallel.For(
            0,
            Frames,
            i =>
            {
                using var plate = new EffectFrame(Room, PixelsPerUnit);
                Paint(plate, i / (Loops ? Frames : Frames - 1f));
                frames[i] = plate.Finish();
            }
        );
        var product = new Product();
        var sheet = new Sheet(Name);
        for (var i = 0; i < Frames; i++)
        {
            if (frames[i].Body is { } body)
                sheet.Add(body, PixelsPerUnit, $"{Name}@{i}");
            if (frames[i].Glow is { } glow)
                sheet.Add(glow, PixelsPerUnit, $"{Name}-glow@{i}");
        }
        sheet.AddTo(product);
        product.Add("clips.tsv", Name, Frames, Seconds, Loops ? "loop" : "once");
        return product;
    }
}
