using System.Runtime.CompilerServices;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>
/// What a painting shows. Things in front lie on a sheet of their own as well, so that a film can move past them.
/// </summary>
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

    /// <summary>It hangs in a window: one sheet, as high as wide.</summary>
    public bool IsSquare { get; init; }

    public Wake[] Wakes { get; init; } = [];

    /// <summary>Clouds, and smoke that always stands there.</summary>
    public Puffed[] Weather { get; init; } = [];

    /// <summary>Fire and smoke of one moment, which only the finished painting has.</summary>
    public Puffed[] Moment { get; init; } = [];

    /// <summary>Everything that its picture depends on, but its size.</summary>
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
