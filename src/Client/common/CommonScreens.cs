namespace Foothold.Client;

/// <summary>The screens that every part of the game uses: questions, the waiting sign, news.</summary>
static class CommonScreens
{
    public static IEnumerable<Template> Templates =>
        [
            MessageBox.Template,
            UI_ConfirmDial.Template,
            WifiAni.Template,
            NetLoading.Template,
            pell.LoadingManager.Template,
            qz_noticeBoard.Template,
            qz_aspectRatioChecker.Backdrop,
            SoundMng.AudioPrefab,
        ];
}
