namespace Foothold.Client;

/// <summary>What every part of the game shows: questions, waiting, news.</summary>
static class CommonScreens
{
    public static IEnumerable<Template> Templates =>
        [
            MessageBox.Template,
            UI_ConfirmDial.Template,
            UI_BuyResource.Template,
            WifiAni.Template,
            NetLoading.Template,
            qz_noticeBoard.Template,
            pell.NewsPopup.Template,
            pell.PopupProduct.Template,
            UI_Popup_RateUs.Template,
            qz_unitcardanimobject.Template,
            Takings.Template,
            qz_aspectRatioChecker.Backdrop,
            // What sounds for long, and from where it is
            SoundMng.AudioPrefab,
            AudioMng.AudioPrefab,
        ];
}
