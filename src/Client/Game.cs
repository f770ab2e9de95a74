namespace Foothold.Client;

/// <summary>The game as a whole: whoever has a world begins it here.</summary>
public static class Game
{
    public const string Name = "Foothold";

    /// <summary>The folder with everything that the workshop made.</summary>
    public static string Content { get; set; } = "";

    /// <summary>Registers all templates and scenes and shows the first one.</summary>
    public static void Begin(World world)
    {
        world.Scenes.Add("Intro", FirstScreen.Build);
        world.Scenes.Load("Intro");
    }
}
