namespace Foothold.Client;

/// <summary>Links the player's base to a platform account, or removes the link.</summary>
public sealed partial class UiOption
{
    const string GameCenter = "GC";
    const string GooglePlay = "GG";
    const string AppleId = "AL";
    const int MustRestart = -2;

    IAppleAuthManager? apple;

    public void RefreshAccount()
    {
        gameCenterButton.Active = false;
        signInAppleButton.Active = false;
        var platform = World.Settings.GetText("Platform");
        ShowLink(gameCenterStatus, platform == GameCenter);
        ShowLink(googlePlayStatus, platform == GooglePlay);
        ShowLink(signInAppleStatus, platform == AppleId);
        ShowLink(faceBookStatus, World.Settings.Has("FB_ID"));
    }

    static void ShowLink(Label status, bool isLinked) =>
        TFUtil.SetUiText(status, Lang.Get(isLinked ? "ui_option_game_account_login" : "ui_option_game_linkacnt_title"));

    public void TryGameCenter()
    {
        if (World.Settings.GetText("Platform") == GameCenter)
        {
            Unlink();
            return;
        }
        ShowWaiting(true);
        qz_socialhandler.Instance?.SetUpIOS(success =>
        {
            ShowWaiting(false);
            if (success)
                CheckLink(GameCenter);
            else
                WarnIfMissing();
        });
    }

    public void TryGoogleplay()
    {
        if (World.Settings.GetText("Platform") == GooglePlay || qz_socialhandler.Player is { IsAuthenticated: true })
        {
            Unlink(() => qz_socialhandler.Instance?.LogoutGooglePlay(_ => { }));
            return;
        }
        ShowWaiting(true);
        qz_socialhandler.Instance?.SetUpGooglePlay(success =>
        {
            ShowWaiting(false);
            if (success)
                CheckLink(GooglePlay);
            else
                WarnIfMissing();
            RefreshAccount();
        });
    }

    public void TryFacebook() => WarnIfMissing();

    /// <summary>Tells the player if the platform has no accounts, so that the button doesn't seem broken.</summary>
    static void WarnIfMissing()
    {
        if (qz_socialhandler.Player is null)
            PopUp.ShowAlert(Lang.Get("ui_option_account_missing"));
    }

    static void ShowWaiting(bool isOn) => UICommon.instance.OrNull()?.SetLoadingProgress(isOn, false);

    void CheckLink(string platform)
    {
        var id = qz_socialhandler.Player!.Id;
        WWWHelper.Post2GameServer(
            "/User/CheckPlatform",
            new() { ["check_platform_type"] = platform, ["check_platform_user_id"] = id },
            answer =>
            {
                var found = answer.data["found_account"];
                if (!answer.data.Has("is_already_connected"))
                    return;
                if (answer.data["is_already_connected"].Int == 0)
                    Connect(platform, id);
                else if (answer.data["is_already_connected"].Int != 1)
                    return;
                else if (platform == GooglePlay && found.Account > 0 && found.Account == UserData.account_idx)
                    StoreLink(platform, id);
                else
                    PopUp.ShowPopUp(
                        1,
                        Lang.Get("ui_login_data_load_desc")
                            + "\n"
                            + Lang.Get("ui_login_data_info_desc", $"{found.Level}", Markup.Escape(found.Nick)),
                        () => Connect(platform, id)
                    );
            }
        );
    }

    void Connect(string platform, string id)
    {
        var settings = World.Settings;
        WWWHelper.Post2GameServer(
            "/User/ConnectPlatform",
            new()
            {
                ["platform_type"] = settings.GetText("Platform"),
                ["platform_user_id"] = settings.GetText("Platform_id"),
                ["connect_platform_type"] = platform,
                ["connect_platform_user_id"] = id,
            },
            answer =>
            {
                StoreLink(platform, id);
                if (platform == GameCenter)
                    settings.SetText("GC_ACCOUNT", id);
                if (answer.data.ResultCode == MustRestart)
                    WWWHelper.RestartAtHome();
            }
        );
    }

    void StoreLink(string platform, string id)
    {
        LoginMng.Remember(World, platform, id);
        RefreshAccount();
    }

    public void TrySignInApple()
    {
        if (apple is null)
            return;
        if (World.Settings.GetText("Platform") == AppleId)
        {
            Unlink();
            return;
        }
        apple.LoginWithAppleId(
            fullNameAndEmail: true,
            credential =>
            {
                ShowWaiting(false);
                if (credential.Codes is null)
                    return;
                LoginMng.Remember(World, AppleId, credential.User);
                World.Settings.SetText("GC_ACCOUNT", credential.User);
                WWWHelper.RestartAtHome();
            },
            error =>
            {
                Log.Warning("Sign in with Apple failed " + error);
                ShowWaiting(false);
            }
        );
    }

    static void Unlink(Action? first = null, params string[] alsoForgotten) =>
        PopUp.ShowPopUp(
            1,
            Lang.Get("ui_popup_logout_confirm_desc"),
            () =>
                UserData.AfterOrders(() =>
                {
                    first?.Invoke();
                    var settings = World.Current.Settings;
                    settings.SetInt("auto_sign_in", 0);
                    foreach (var key in (string[])["Platform", "Platform_id", .. alsoForgotten])
                        settings.Delete(key);
                    WWWHelper.SendToLoginScene();
                })
        );

    public void Logout() => Unlink(() => qz_socialhandler.Instance?.LogoutGooglePlay(_ => { }), "FB_ID", "GC_ACCOUNT");
}
