namespace Foothold.Client;

/// <summary>Identifies the player, by an account on a platform or by this device.</summary>
public sealed partial class LoginMng
{
    const double GameCenterTimeout = 5;

    public SceneObject guestButton = null!;
    public SceneObject gameCenterButton = null!;
    public SceneObject googleplayButton = null!;
    public SceneObject facebookButton = null!;
    public SceneObject signinAppleButton = null!;
    public SceneObject btnGuestLogin = null!;
    public SceneObject btnInGame = null!;
    IAppleAuthManager? _appleAuthManager;
    Routine? waitForGamecenter;

    public void HidePlayformButton()
    {
        foreach (var button in (SceneObject[])[guestButton, gameCenterButton, googleplayButton, facebookButton, signinAppleButton])
            button.Active = false;
    }

    public void ShowPlatformButton()
    {
        HidePlayformButton();
        guestButton.Active = true;
    }

    public void CheckLogin()
    {
        GamePlatform.GetPlat();
        var platform = World.Settings.GetText("Platform");
        var id = World.Settings.GetText("Platform_id");
        if (platform.Length == 0 || id.Length == 0)
            SignIn("AN", World.Settings.DeviceId);
        else if (platform == "AL")
        {
            // On devices that can't ask Apple, the button remains
            ShowPlatformButton();
            CheckCredentialStatusForUserId(id);
        }
        else
            SignIn(platform, id);
    }

    /// <summary>Stores the player's identity, and asks the server whether there is an account for it.</summary>
    void SignIn(string platform, string id, (string Authorization, string Identity)? apple = null)
    {
        HidePlayformButton();
        Remember(World, platform, id);
        AskAccount(platform, id, AccountRequest, apple);
    }

    internal static void Remember(World world, string platform, string id)
    {
        world.Settings.SetInt("auto_sign_in", 1);
        world.Settings.SetText("Platform", platform);
        world.Settings.SetText("Platform_id", id);
    }

    static void AskAccount(
        string platform,
        string id,
        WWWHelper.HttpRequestEnd answer,
        (string Authorization, string Identity)? apple = null
    )
    {
        var fields = new WWWHelper.Form { ["platform_type"] = platform, ["platform_user_id"] = id };
        if (apple is var (authorization, identity))
        {
            fields["applelogin_authorizationCode"] = authorization;
            fields["applelogin_identityToken"] = identity;
        }
        WWWHelper.Post2GameServer("/User/Account", fields, answer, answer);
        ShowLoadingCircle();
    }

    public void AccountRequest(WWWHelper.Res res)
    {
        HideLoadingCircle();
        if (res.IsRefused)
            PopUp.ShowAlert(Lang.GetSystem("ERR_NETWORK"), CheckLogin);
        else if (res.data.ResultCode == 0 && IsDamagedGuest)
            SignIn("AN", World.Settings.DeviceId);
        else if (res.data.ResultCode == 0)
            BeginNewPlayer();
        else if (!CheckEditor())
            TouchStart();
    }

    /// <summary>
    /// Whether the stored identity is a device, but not this one. If the server doesn't know it, the settings are damaged, and the
    /// player isn't new.
    /// </summary>
    bool IsDamagedGuest => World.Settings.GetText("Platform") == "AN" && World.Settings.GetText("Platform_id") != World.Settings.DeviceId;

    /// <summary>Lets the player choose if there already is an account for the new identity.</summary>
    public void CheckAccountExist(string platform, string id, onCompleteDele _delNewUser, onCompleteDele _delOldUser) =>
        AskAccount(
            platform,
            id,
            res =>
            {
                if (!res.data.Has("result_code") || res.data.ResultCode is not (0 or 1))
                {
                    // The answer is unclear, so offer to play as a guest
                    OfferGuestLogin();
                    return;
                }
                if (res.data.ResultCode == 0)
                {
                    _delOldUser();
                    return;
                }
                var found = res.data["found_account"];
                var level = $"{found.Level}";
                var nick = found.Has("nick") ? Markup.Escape(found.Nick) : "none";
                Ask(
                    $"{Lang.Get("ui_login_data_load_desc")}\n{Lang.Get("ui_login_data_info_desc", level, nick)}",
                    "sys_popup_ok_btn_title",
                    () => _delOldUser(),
                    () => _delNewUser()
                );
                HideLoadingCircle();
            }
        );

    static void Ask(string text, string okay, PopUp.OnCompleteDeleNoParams yes, PopUp.OnCompleteDeleNoParams? no = null)
    {
        if (PopUp.ShowPopUpWithOKCANCEL(1, text, yes, no) is { } box)
            PopUp.SetStrings(box, Lang.Get(okay), Lang.Get("sys_popup_cancel_btn_title"), "");
    }

    public void ButtonGuestLogin() =>
        Ask(Lang.Get("sys_iosguest_warning_desc"), "sys_iosguest_ok_btn", () => SignIn("AN", World.Settings.DeviceId));

    public void ButtonGoogleplayLogin()
    {
        ShowLoadingCircle();
        HidePlayformButton();
        qz_socialhandler.Instance?.SetUpGooglePlay(success =>
        {
            if (success)
                SignIn("GG", qz_socialhandler.Player!.Id);
            else
                OfferGuestLogin();
        });
    }

    void OfferGuestLogin()
    {
        HideLoadingCircle();
        ShowPlatformButton();
    }

    public void ButtonGamecenterLogin()
    {
        HidePlayformButton();
        if (World.Settings.GetText("GC_ACCOUNT") is { Length: > 0 } known)
        {
            SignIn("GC", known);
            return;
        }
        // The buttons return if the platform never answers
        waitForGamecenter = Run(ShowButtonsLater());
        qz_socialhandler.Instance?.SetUpIOS(success =>
        {
            waitForGamecenter?.Stop();
            if (success)
                UseGameCenter(qz_socialhandler.Player!.Id);
            else
                PopUp.SetStrings(
                    PopUp.ShowAlert(Lang.Get("sys_login_gc_cancel_desc"), () => SignIn("AP", World.Settings.DeviceId)),
                    Lang.Get("sys_iosguest_ok_btn"),
                    Lang.Get("sys_popup_cancel_btn_title"),
                    ""
                );
        });
    }

    IEnumerator<Wait> ShowButtonsLater()
    {
        yield return Wait.RealSeconds(GameCenterTimeout);
        gameCenterButton.Active = true;
        guestButton.Active = true;
    }

    void UseGameCenter(string id)
    {
        World.Settings.SetText("GC_ACCOUNT", id);
        HidePlayformButton();
        if (World.Settings.GetText("Platform") == "GC")
            SignIn("GC", id);
        else
            CheckAccountExist(
                "GC",
                id,
                () =>
                {
                    World.Settings.Delete("GC_ACCOUNT");
                    OfferGuestLogin();
                },
                () => SignIn("GC", id)
            );
    }

    public void ButtonSignInApple()
    {
        if (_appleAuthManager is null)
        {
            ShowPlatformButton();
            return;
        }
        SignInWithApple(_appleAuthManager);
    }

    void SignInWithApple(IAppleAuthManager apple)
    {
        HidePlayformButton();
        apple.LoginWithAppleId(fullNameAndEmail: true, UseApple, AppleLoginFailed);
    }

    /// <summary>Signs a returning player in automatically if Apple still knows them.</summary>
    public void CheckCredentialStatusForUserId(string appleUserId) =>
        _appleAuthManager?.GetCredentialState(
            appleUserId,
            state =>
            {
                if (state == IAppleAuthManager.CredentialState.Authorized)
                    SignIn("AL", appleUserId);
                else if (state is IAppleAuthManager.CredentialState.Revoked or IAppleAuthManager.CredentialState.NotFound)
                {
                    ShowPlatformButton();
                    World.Settings.Delete("Platform_id");
                }
            },
            AppleLoginFailed
        );

    void UseApple(IAppleAuthManager.Credential credential)
    {
        if (credential.Codes is { } codes)
        {
            SignIn("AL", credential.User, codes);
            return;
        }
        World.Settings.SetText("Platform", "AL");
        World.Settings.SetText("Platform_id", credential.User);
        ShowPlatformButton();
    }

    void AppleLoginFailed(string error)
    {
        Log.Warning("Sign in with Apple failed " + error);
        ShowPlatformButton();
    }
}
