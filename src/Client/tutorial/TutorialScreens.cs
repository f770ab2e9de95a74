namespace Foothold.Client;

/// <summary>What leads new players.</summary>
static class TutorialScreens
{
    public static IEnumerable<Template> Templates =>
        [TourScreen.Template, TourScreen.Opening, .. TourFocus.Templates, qz_worldUITarget.Template, qz_popupsimple.Template];
}
