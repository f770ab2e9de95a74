namespace Foothold.Client;

/// <summary>The screens for developers.</summary>
static class DeveloperScreens
{
    public static IEnumerable<Template> Templates => [qz_devspecs.Template];
}
