namespace Foothold.Client;

/// <summary>The links in the settings: news, terms, the community, and support.</summary>
public sealed partial class UiOption
{
    /// <summary>The start of the address of the terms of use. The language and the extension follow.</summary>
    public string url_terms = Talvo.ServerConfigure.TERMS_URL;

    /// <summary>The start of the address of the privacy policy. The language and the extension follow.</summary>
    public string url_agreement = Talvo.ServerConfigure.AGREEMENT_URL;

    static qz_noticeBoard Board => UI_Manager.inst!.Open<qz_noticeBoard>("UI_2/NoticeBoard")!;

    public void OpenNotice() => Board.ForceOpenNoticeWithType(1);

    public void OpenTermsAndConditions() => Read(url_terms, "ui_option_terms");

    public void OpenHandlePersonal() => Read(url_agreement, "ui_option_privacy");

    public void OpenMakers() => UI_Manager.inst!.Open("UI_2/PopupCredits_prr");

    static void Read(string address, string title)
    {
        var window = UI_Manager.inst!.Open<qz_termsandconditions>("UI_2/TermsAndConditions")!;
        window.OpenTextUrl(address);
        window.Title = Lang.Get(title);
    }

    /// <summary>
    /// Opens the community's page for the player's language. Languages without a page of their own use the English one.
    /// </summary>
    public void OpenMainCommunity()
    {
        var language = World.Settings.GetText("language");
        if (language.Length == 0)
            language = Lang.IsSupportLanguage(GameIntro.s_fallbackLanguage) ? GameIntro.s_fallbackLanguage : "en";
        var code = Lang.ConvertGameLangCode(language);
        var page = code switch
        {
            "kr" or "tw" or "th" or "vi" or "id" => code,
            "ms" => "id",
            _ => "en",
        };
        var board = Board;
        // There is no page that reads from right to left
        board.webviewTransform.Object.GetOrAdd<Layer>().IsUpright = true;
        TFUtil.SetUiText(board.title, Lang.Get("ui_option_community"));
        board.ForceOpenWithUrl($"{Talvo.ServerConfigure.COMMUNITY_URL}{page}.html", 1);
    }

    public void DevelopBtn()
    {
        var device = World.Device;
        var body = string.Join(
            '\n',
            $"Device Model: {device.Model}",
            $"Device Name: {device.Name}",
            $"System Memory: {device.MemoryInMegabytes}",
            $"Player Code : {Player["player_code"].Text}",
            "",
            "Description: "
        );
        var support = Talvo.ServerConfigure.Link.File[Talvo.ServerConfigure.s_isIranGooglePlay ? "regionalSupport" : "support"].Text;
        // The address is copied as well, because there may be no mail program
        TFUtil.clipboard = support;
        UI_VillageMenu.ShowToast(Lang.Get("ui_option_write_to", support));
        device.Open($"mailto:{support}?subject={Uri.EscapeDataString("Request for Improvement")}&body={Uri.EscapeDataString(body)}");
    }

    public void ShowIntro()
    {
        sm?.StopBgm();
        qz_bundlemanager
            .GetSafePrefab("UI_2/Videoplayer")!
            .Make<Talvo.VideoPlayer>()
            .PlayVideo("intro.mp4", () => sm.OrNull()?.PlayBgm(SoundMng.BgmType.Village), isSkippable: true);
    }
}
