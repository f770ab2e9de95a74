namespace Foothold.Client;

/// <summary>The screens of the tutorial.</summary>
static class TutorialScreens
{
    public static IEnumerable<Template> Templates =>
        [TutorialScreen.Template, TutorialScreen.Opening, .. TutorialFocus.Templates, qz_worldUITarget.Template, qz_popupsimple.Template];
}
