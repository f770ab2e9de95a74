namespace Foothold.Client;

/// <summary>The ways on from a battle: home, to a full army, or into the next one.</summary>
public sealed partial class UI_PopupResult
{
    /// <summary>Seconds. Whoever leads his squads until the end clicks on the field, and not on what has just come up over it.</summary>
    const double Glance = 0.3;

    /// <summary>The player was told that there are gaps in his squads.</summary>
    bool knowsGaps;

    void BuildKeys(Row keys)
    {
        var ready = Clock.RealTime + Glance;
        // After a victory in the campaign the next battle waits on the map
        if ((wasPvp || !isWinbattle) && !qz_tutorialmanager.isTutorialRunning)
        {
            restoreArmyButton = keys.Key(Lang.Get("ui_result_refill"), Look.Steel, Seen(RestoreButton), "helmet", Look.Body)
                .Sized(324, 108)
                .Object;
            restoreArmyButton.Add<qz_restorebutton>();
            var words = Lang.Get(wasPvp ? "ui_result_next_raid" : "ui_result_again");
            nextBattleButton = keys.Key(words, Look.Red, Seen(NextBattle), wasPvp ? "battle" : "again", Look.Body).Sized(324, 108).Object;
        }
        var home = Lang.Get(wasPvp ? "ui_battle_result_btn_return" : "ui_popup_ok_btn_title");
        var key = keys.Key(home, Look.Green, Seen(ReturnToMyVillage), wasPvp ? "home" : null, Look.Heading).Growing().High(108);
        toBaseButtonText = key.Object.GetInChildren<Label>().First();

        Action Seen(Action act) =>
            () =>
            {
                if (Clock.RealTime >= ready)
                    act();
            };
    }

    /// <summary>From a stage the player comes back to its map.</summary>
    public void ReturnToMyVillage()
    {
        if (isOnMovingScene)
            return;
        isOnMovingScene = true;
        var map = wasPvp || qz_tutorialmanager.isTutorialRunning ? null : $"UI_2/PopupMapSelect_prr{nextbattleStory}";
        UI_VillageMenu.instance!.DoExitBattle(() =>
        {
            isOnMovingScene = false;
            if (map is not null)
                UI_Manager.inst!.Open(map);
        });
        Close();
    }

    /// <summary>Fills the army up while its losses are still before one's eyes.</summary>
    public void RestoreButton() => restoreArmyButton!.Need<qz_restorebutton>().Restore();

    /// <summary>The next search follows at once, and is free. A stage that wasn't won can be tried again.</summary>
    public void NextBattle()
    {
        if (EmptyArmy.Refuses("No units to battle with. Draft units first."))
            return;
        // Who wants to go with gaps in his squads says so twice
        if (!knowsGaps && VillageMain.instance!.CheckUnitReword())
        {
            knowsGaps = true;
            UI_Manager.inst!.Open<qz_popupAssembly>(qz_popupAssembly.Template.Path)?.Init(GoOn);
            return;
        }
        if (!wasPvp)
        {
            StageBattle.Enter(nextbattleStory, currentbattleStage);
            return;
        }
        qz_pvpbattle.Exited();
        qz_pvpbattle.s_instance!.EnterFoundPVPBattle(0, 1);
    }

    /// <summary>His squads are complete. He may be elsewhere by now.</summary>
    void GoOn()
    {
        if (!IsDestroyed && !isOnMovingScene)
            NextBattle();
    }

    public void Close()
    {
        Clock.Scale = 1;
        Object.Destroy();
        VillageMain.uiCommon!.CloseTopWindow();
    }
}
