namespace Foothold.Client;

/// <summary>Checks whether the game is open and whether there is news, then updates the data.</summary>
public sealed partial class LoginMng
{
    enum Service
    {
        Open,
        Maintenance,
        Update,
    }

    public void CheckServiceState()
    {
        var file = Talvo.ServerConfigure.Link.File;
        var address = PublisherService.Address(
            "/API/GetServiceinfo.aspx",
            $"market={GamePlatform.GlobalMarket}&bundleid={file["storeId"].Text}&version={Game.Version}"
        );
        Run(PublisherService.Ask(address, error => $"ERR-GAT1\n{address}\n{error}", CheckServiceState, HandleServiceState));
    }

    void HandleServiceState(Json? state)
    {
        switch ((Service?)state?["Code"].Int)
        {
            case Service.Open:
                if (Talvo.ServerConfigure.IsLive && state!["Url"].Text is { Length: > 0 } address)
                    MoveTo(address);
                GetSpecData();
                break;
            case Service.Update:
                ShowMessage(Message(state!, "marketUpdate"), GetSpecData);
                break;
            case Service.Maintenance:
                ShowMessage(Message(state!, "maintenance"), World.Quit);
                break;
            default:
                PopUp.ShowAlert(Lang.GetSystem("ERR_NETWORK"), CheckServiceState);
                break;
        }
    }

    /// <summary>Uses another server if the service asks for it, but never over an unencrypted connection.</summary>
    static void MoveTo(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback))
            Talvo.ServerConfigure.GAME_SERVER_HOST = address;
        else
            Log.Warning("The service named an untrusted server; keeping the usual one");
    }

    static string Message(Json state, string kind)
    {
        if (!state["globalMsg"].Exists)
            return state["Msg"].Text;
        var messages = state["globalMsg"][kind]["messages"];
        var language = TFUtil.GetOptionData().language;
        if (language == "kr")
            language = "ko";
        return messages[messages.Has(language) ? language : "en"].Text;
    }

    static void ShowMessage(string message, PopUp.OnCompleteDeleNoParams next) =>
        PopUp.SetStrings(PopUp.ShowAlert(message, next), Lang.Get("sys_popup_ok_btn_title"), Lang.Get("sys_popup_cancel_btn_title"), "");

    /// <summary>Requests the news first, then the list of tables.</summary>
    void GetSpecData()
    {
        ShowLoadingCircle();
        var board = MakeBoard();
        board.one = () =>
        {
            ShowLoadingCircle();
            WWWHelper.Post2GameServer(
                "/PatchInfo",
                new() { ["os_type"] = $"{TFUtil.GetOS()}", ["platform_user_id"] = World.Settings.DeviceId },
                OnGetPatchInfo,
                OnGetPatchInfo
            );
        };
    }

    qz_noticeBoard MakeBoard() => qz_noticeBoard.Template.Make<qz_noticeBoard>(canvas);

    void OnGetPatchInfo(WWWHelper.Res res)
    {
        HideLoadingCircle();
        // Without the list there are no tables, and without tables there is no game
        if (res.IsRefused || !res.data["patchInfo"].Exists)
            PopUp.ShowAlert(Lang.GetSystem("ERR_NETWORK"), GoIntro);
        else
            m_bundleManager.VerifyDownloadContents(res.data["patchInfo"], ShowProgress, ShowStep, _ => LoadAssetBundles());
    }

    void LoadAssetBundles()
    {
        progress.Active = false;
        m_bundleManager.LoadDefaultBundles(
            ShowProgress,
            ShowStep,
            _ =>
            {
                progress.Active = false;
                HideLoadingCircle();
                if (SpecTables.FirstMissing is not { } table)
                {
                    CheckLogin();
                    return;
                }
                listDown.Text = "";
                WWWHelper.instance!.ShowUntilConfirmed($"{Lang.GetSystem("sys_files_missing")}\n{table}", WWWHelper.SendToLoginScene);
            }
        );
    }
}
