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
    Action<Modeler> Behind,
    Action<Modeler> Before,
    [CallerFilePath] string Source = ""
)
{
    /// <summary>The name of the finished painting, for scenes that cover a whole screen of the game.</summary>
    public string? Cover { get; init; }

    /// <summary>Whether the painting is shown in a window: a single layer, as tall as it is wide.</summary>
    public bool IsSquare { get; init; }

    public Wake[] Wakes { get; init; } = [];

    /// <summary>Clouds, and smoke that is always there.</summary>
    public PlacedEffect[] Weather { get; init; } = [];

    /// <summary>Momentary fire and smoke, which only the finished painting has.</summary>
    public PlacedEffect[] Moment { get; init; } = [];

    /// <summary>Everything its picture depends on, except its size.</summary>
    public Fingerprint Print()
    {
        var effects = Weather.Concat(Moment).Select(puffed => puffed.Recipe.Place).OfType<string>().Distinct();
        return new Fingerprint()
            .AddSources(ThingPainter.Renderer)
            .AddSources(["Art/Effects/Painting/", "Art/Paintings/Easel/", Place, .. effects])
            .Add(Modeler.Build(Behind))
            .Add(Modeler.Build(Before));
    }

    string Place => Source.Split('/', '\\') is [.., var room, var file] ? $"Art/{room}/{file}" : Source;
}
