using SkiaSharp;

namespace Foothold.Client;

/// <summary>The game as a whole: whoever has a world begins it here.</summary>
public static class Game
{
    public const string Name = "Foothold";

    /// <summary>The folder with everything that the workshop made.</summary>
    public static string Content { get; set; } = "";

    public static void Begin(World world)
    {
        Register(world);
        world.Scenes.Load("Intro");
    }

    /// <summary>The emblem, as a window wears it.</summary>
    public static SKImage Icon(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        Recipes.Emblem(Look.American).Paint(surface.Canvas, SKRect.Create(size, size).Inset(size * 0.04f));
        return surface.Snapshot();
    }

    /// <summary>All templates and scenes, so that each can be found by name.</summary>
    public static void Register(World world) => world.Scenes.Add("Intro", FirstScreen.Build);
}
