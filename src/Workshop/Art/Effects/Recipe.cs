using System.Runtime.CompilerServices;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art.Effects;

/// <summary>
/// How an effect is painted, frame by frame.
/// </summary>
/// <param name="Extent">How far the effect extends to the left, up, right and down, in units.</param>
/// <param name="Paint">Paints the frame at a time from 0 to 1; loops never reach 1.</param>
public sealed record Recipe(
    string Name,
    int Frames,
    float Seconds,
    Vector4 Extent,
    Action<EffectFrame, float> Paint,
    bool Loops = false,
    float PixelsPerUnit = 48,
    [CallerFilePath] string Source = ""
)
{
    /// <summary>The file among the workshop's sources that describes this effect; null if only paintings use it.</summary>
    public string? SourceFile => Source.Split('/', '\\') is [.., "Effects", var file] ? $"Art/Effects/{file}" : null;

    /// <summary>An effect changes with its own source file, and with the code shared by all of them.</summary>
    public string Key()
    {
        using var fingerprint = new Fingerprint().AddSources(
            SourceFile!,
            "Art/Effects/Painting/",
            "Art/Light/",
            "Art/Paint/",
            "Art/Shapes/Dice.cs"
        );
        return fingerprint.ToString();
    }

    public Product Make()
    {
        var frames = new (Picture? Body, Picture? Glow)[Frames];
        Parallel.For(
            0,
            Frames,
            i =>
            {
                using var frame = new EffectFrame(Extent, PixelsPerUnit);
                Paint(frame, i / (Loops ? Frames : Frames - 1f));
                frames[i] = frame.Finish();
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
