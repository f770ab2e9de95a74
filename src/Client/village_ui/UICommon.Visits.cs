namespace Foothold.Client;

/// <summary>Visits, and switching between village and battle.</summary>
public sealed partial class UICommon
{
    sealed class SessionState
    {
        public Action? onComplete;
    }

    public static ref Action? onComplete => ref Session.Now.Of<SessionState>().onComplete;

    /// <summary>Closes the front window, and shows the field again in case it was hidden.</summary>
    public void CloseTopWindow()
    {
        VillageCamera.SpriteCameraVisiblity(true);
        TFGrid.instance.OrNull()?.Backbutton_CloseMiddleDepth(false);
    }

    /// <param name="closeAction">Called when the profile is closed, or if there is none.</param>
    /// <param name="openAction">Called with the profile's data just before it opens.</param>
    public static void ShowProfile(
        int accountid,
        int userid,
        int shardno,
        Action? closeAction,
        Action<Json>? openAction = null,
        Component? caller = null
    )
    {
        // Only one profile is requested at a time, so further presses are ignored until it opens
        if (UserData.IsOrdered("Friend/GetProfile"))
            return;
        WWWHelper.PostQueue(
            "Friend/GetProfile",
            new()
            {
                ["fr_account_idx"] = accountid,
                ["fr_user_idx"] = userid,
                ["fr_shard_no"] = shardno,
            },
            answer =>
            {
                if (!answer.IsAwaited)
                {
                    closeAction?.Invoke();
                    return;
                }
                openAction?.Invoke(answer.data["friend_profile"]);
                UI_Manager.inst!.Open<UiClan>(UI_FINAL + "Clan Layer")!.GetRankerData(answer.data, closeAction);
            },
            _ => closeAction?.Invoke(),
            caller
        );
    }

    /// <param name="hide">Called when the visit has begun.</param>
    /// <param name="show">Called when the player is home again.</param>
    public static void VisitUser(int account_idx, int user_idx, int shard_no, Action? hide, Action? show)
    {
        UserData.AfterOrders(() => UserData.instance!.VisitUser(Receive, account_idx, user_idx, shard_no));

        void Receive(WWWHelper.Res answer)
        {
            var village = answer.data.Opponent;
            if (answer.data["found_user"].Text.Contains('N'))
                answer.Tell(Lang.Get(answer.msg));
            else if (!village.Exists)
                answer.Tell(Lang.Get("cannot_find_enemy"));
            else
                Travel(village, hide, show);
        }
    }

    static void Travel(Json village, Action? hide, Action? show)
    {
        UserData.instance!.SetVisitData(village);
        VillageMain.instance!.LoadVillage(FieldScene.Village, false, () => Arrive(village, hide, show), false, true);
    }

    static void Arrive(Json village, Action? hide, Action? show)
    {
        var camera = VillageCamera.instance!;
        camera.controllable = Building.inputEnable = true;
        VillageMain.nowLoading = false;
        camera.InitCamera();
        instance!.Wait(InputBlock.Visit, false);
        camera.InitCameraMovingArea();
        foreach (var part in UI_Manager.inst!.disableVisitUi)
            part.Active = false;
        qz_playerinfobinder._instance.OrNull()?.SetAsPlayerName(village);
        // Anything left open from home would cover the village and the way back
        SceneObject[] openWindows = [.. UI_Manager.inst.popup.Children.Where(window => window.Active)];
        foreach (var window in openWindows)
            window.Active = false;
        onComplete = () =>
        {
            foreach (var window in openWindows)
                window.OrNull()?.Active = true;
            show?.Invoke();
        };
        hide?.Invoke();
    }

    /// <summary>
    /// Shows the counters and menus of the player's own village, or the squads and skills on any other field.
    /// </summary>
    public void ChangeMyVillageUI(bool isMine)
    {
        Log.Debug($"ChangeMyVillageUI: {isMine}");
        var menu = UI_VillageMenu.instance!;
        var main = VillageMain.instance!;
        foreach (var part in menu.myVillageShowGroup)
            part.Active = isMine;
        if (isMine)
        {
            main.SetBarracks();
            LeftMenu.instance?.AnnounceLeague();
            main.CheckUnitUpgradeCount();
            main.CheckCrates();
            main.ShowBatchButton(main.CheckUnitReword());
            main.CheckShowDefenceBatch();
        }
        foreach (var part in menu.battleShowGroup)
            part.Active = !isMine;
        menu.UnitButtonLayer.Active = !isMine;
        if (isMine)
            return;
        menu.UIMenuSkill?.RefreshSkillEnergyText();
        menu.UIMenuSkill?.SetSkillIcons();
        menu.SetDropIconsNew();
    }
}
