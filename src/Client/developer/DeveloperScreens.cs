namespace Foothold.Client;

/// <summary>What only those see who work on the game.</summary>
static class DeveloperScreens
{
    public static IEnumerable<Template> Templates => [qz_devspecs.Template];
}
