namespace Foothold.Client;

/// <summary>The screens for starting the game, and its settings.</summary>
static class AppScreens
{
    public static IEnumerable<Template> Templates =>
        [
            LoadingUi.Template,
            UI_SelectInitLanguage.Template,
            qz_termsandconditions.Template,
            Talvo.VideoPlayer.Template,
            UiOption.Template,
            qz_nicknameChanger.Template,
            CreditsPopup.Template,
        ];
}
