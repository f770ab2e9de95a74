using System.Runtime.CompilerServices;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>What a painting shows. The foreground is also on a layer of its own, so that a film can pan past it.</summary>
public sealed record Scene(
    string Name,
    Eye Eye,
    Air Air,
    Land Land,
    Action<Modeler> Background,
    Action<Modeler> Foreground,
    [CallerFilePath] string Source = ""
)
{
    /// <summary>The name of the finished painting, for scenes that cover a whole screen of the game.</summary>
    public string? FullScreenName { get; init; }

    /// <summary>Whether the painting is shown in a window: a single layer, as tall as it is wide.</summary>
    public bool IsSquare { get; init; }

    public Wake[] Wakes { get; init; } = [];

    /// <summary>Clouds, and smoke that is always there.</summary>
    public PlacedEffect[] Weather { get; init; } = [];

    /// <summary>Momentary fire and smoke, which only the finished painting has.</summary>
    public PlacedEffect[] Moment { get; init; } = [];

    /// <summary>A fingerprint of everything that the picture depends on, except its size.</summary>
    public Fingerprint GetFingerprint()
    {
        var effects = Weather.Concat(Moment).Select(effect => effect.Recipe.SourceFile).OfType<string>().Distinct();
        return new Fingerprint()
            .AddSources(ThingPainter.RendererSources)
            .AddSources(["Art/Effects/Painting/", "Art/Paintings/Easel/", SourceFile, .. effects])
            .Add(Modeler.Build(Background))
            .Add(Modeler.Build(Foreground));
    }

    string SourceFile => Source.Split('/', '\\') is [.., var room, var file] ? $"Art/{room}/{file}" : Source;
}
