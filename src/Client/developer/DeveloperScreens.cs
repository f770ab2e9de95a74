namespace Foothold.Client;

/// <summary>Screens only for people working on the game.</summary>
static class DeveloperScreens
{
    public static IEnumerable<Template> Templates => [qz_devspecs.Template];
}
