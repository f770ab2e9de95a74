using System.Globalization;

namespace Foothold.Client;

/// <summary>The way into a stage of the campaign.</summary>
public static class StageBattle
{
    /// <param name="ready">When the troops can land.</param>
    public static void Enter(string story, string stage, Action? ready = null)
    {
        Building.ResetAllControlState();
        if (UI_PopupMapSelect.instance.OrNone() is { } map)
            map.Close();
        else
            UI_PopupBattle.instance.OrNone()?.Close();
        VillageMain.uiCommon!.CloseTopWindow();
        VillageMain.instance!.LevelChangePrepare();
        UICommon.ShowLoadingBlock(
            () =>
            {
                // Developers bring a base and the name of its field
                if (qz_bundlemanager.Instance is { useLocalStageJson: true } bundles)
                {
                    bundles.stageJsonString = story;
                    VillageMain.instance.LoadVillage(stage, false, () => OnLoadVillageComplete(ready), false, false);
                }
                else
                    UserData.instance!.GetPveData(story, stage, answer => Load(answer, story, stage, ready));
            },
            1,
            false
        );
    }

    static void Load(WWWHelper.Res answer, string story, string stage, Action? ready)
    {
        if (answer.IsRefused || answer.data["prefab"].Text.Length == 0 || !answer.data["village_json"].Exists)
        {
            StayHome(answer.msg);
            return;
        }
        var key = (int.Parse(story, CultureInfo.InvariantCulture) * 1000 + int.Parse(stage, CultureInfo.InvariantCulture)).ToString(
            CultureInfo.InvariantCulture
        );
        if (qz_pvedata.GetStageSpec(key) is not { } row)
        {
            Log.Error($"There is no stage {key}");
            StayHome("ERR_UNKNOWN");
            return;
        }
        VillageMain.selectedStory = story;
        VillageMain.selectedStage = stage;
        // Guards of a stage know nothing of whoever was raided last
        UserData.instance!.pvpData = null;
        var book = qz_battleresource.currentStageResource = new() { storyIndex = story, stageIndex = stage };
        book.Init(
            UserData.instance.GetPveStageData(
                int.Parse(story, CultureInfo.InvariantCulture),
                int.Parse(stage, CultureInfo.InvariantCulture)
            ),
            row
        );
        qz_battleresource.instance.OrNone()?.InitMissionItems();
        qz_battleresource.RefreshResources();
        qz_battleresource
            .instance.OrNone()
            ?.ShowOpponent(Lang.Get(row.desc), Lang.Get("ui_pve_stage_slot_num", $"{story} - {stage}"), row.level);
        VillageMain.instance!.LoadVillage(answer.data["prefab"].Text, false, () => OnLoadVillageComplete(ready), false, false);
    }

    /// <summary>The server wouldn't, or didn't say what to load: nothing has changed at home.</summary>
    /// <param name="words">The reason, by its key.</param>
    static void StayHome(string words)
    {
        // A stage that is tried again is entered from the lost battle. The way home closes whatever was said before
        if (!TFGrid.gridMyVill)
        {
            UI_VillageMenu.instance!.DoExitBattle(() => PopUp.ShowAlert(Lang.Get(words)));
            return;
        }
        VillageMain.instance!.FieldIsReady();
        UICommon.HideLoadingBlock(static () => { }, 1);
        SoundMng.inst.OrNone()?.PlayBgm(SoundMng.BgmType.Village);
    }

    static void OnLoadVillageComplete(Action? ready)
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
