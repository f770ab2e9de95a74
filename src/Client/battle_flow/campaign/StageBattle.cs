namespace Foothold.Client;

/// <summary>Loads a campaign stage and starts its battle.</summary>
public static class StageBattle
{
    /// <param name="ready">Called when the troops can land.</param>
    public static void Enter(string story, string stage, Action? ready = null)
    {
        Building.ResetAllControlState();
        if (UI_PopupMapSelect.instance.OrNull() is { } map)
            map.Close();
        else
            UI_PopupBattle.instance.OrNull()?.Close();
        VillageMain.uiCommon!.CloseTopWindow();
        VillageMain.instance!.LevelChangePrepare();
        UICommon.ShowLoadingBlock(() => RequestStage(story, stage, ready), 1, false);
    }

    static void RequestStage(string story, string stage, Action? ready)
    {
        if (qz_bundlemanager.Instance is not { useLocalStageJson: true } bundles)
        {
            UserData.instance!.GetPveData(story, stage, answer => ReceiveStage(answer, new(story, stage), ready));
            return;
        }
        // Developers supply a base and the name of its field
        bundles.stageJsonString = story;
        Load(stage, ready);
    }

    static void ReceiveStage(WWWHelper.Res answer, CampaignStage stage, Action? ready)
    {
        var field = answer.data["prefab"].Text;
        if (answer.IsRefused || field.Length == 0 || !answer.data["village_json"].Exists)
        {
            StayHome(answer.msg);
            return;
        }
        if (stage.Row is not { } row)
        {
            Log.Error($"There is no stage {stage.Story}-{stage.Number}");
            StayHome("ERR_UNKNOWN");
            return;
        }
        VillageMain.selectedStory = $"{stage.Story}";
        VillageMain.selectedStage = $"{stage.Number}";
        // The guards of a stage have nothing to do with the last raid's opponent
        UserData.instance!.pvpData = null;
        CreateRecord(stage, row);
        Load(field, ready);
    }

    static void CreateRecord(CampaignStage stage, qz_pvedata.PVEStageSpec row)
    {
        var battle = new qz_battleresource.BattleStageData { storyIndex = $"{stage.Story}", stageIndex = $"{stage.Number}" };
        qz_battleresource.currentStageResource = battle;
        battle.Init(stage.Progress, row);
        qz_battleresource.instance.OrNull()?.InitMissionItems();
        qz_battleresource.RefreshResources();
        var place = Lang.Get("ui_pve_stage_slot_num", $"{stage.Story} - {stage.Number}");
        qz_battleresource.instance.OrNull()?.ShowOpponent(Lang.Get(row.desc), place, row.level);
    }

    /// <summary>
    /// Stays in the player's village, or returns there, because the server refused the stage or didn't say which field to
    /// load.
    /// </summary>
    /// <param name="words">The text key of the reason.</param>
    static void StayHome(string words)
    {
        // A player who retries a stage comes from the lost battle. Going home closes all messages, so the reason is shown
        // after that
        if (!TFGrid.gridMyVill)
        {
            UI_VillageMenu.instance!.DoExitBattle(() => PopUp.ShowAlert(Lang.Get(words)));
            return;
        }
        VillageMain.instance!.FieldIsReady();
        UICommon.HideLoadingBlock(static () => { }, 1);
        SoundMng.inst.OrNull()?.PlayBgm(SoundMng.BgmType.Village);
    }

    static void Load(string field, Action? ready) =>
        VillageMain.instance!.LoadVillage(field, false, () => OnLoadVillageComplete(ready), false, false);

    internal static void OnLoadVillageComplete(Action? ready)
    {
        VillageMain.instance!.FieldIsReady();
        VillageCamera.instance!.InitCamera();
        qz_battleresource.currentStageResource?.DevideResourcesPVE();
        qz_battleresource.RefreshResources();
        VillageMain.res!.ClosePopup();
        UICommon.HideLoadingBlock(VillageCamera.instance.InitCameraMovingArea, 1);
        ready?.Invoke();
    }
}
