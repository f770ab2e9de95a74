namespace Foothold.Client;

/// <summary>What every part of the game shows: questions, waiting, news.</summary>
static class CommonScreens
{
    public static IEnumerable<Template> Templates =>
        [
            MessageBox.Template,
            UI_ConfirmDial.Template,
            WifiAni.Template,
            NetLoading.Template,
            qz_noticeBoard.Template,
            qz_aspectRatioChecker.Backdrop,
            SoundMng.AudioPrefab,
        ];
}
