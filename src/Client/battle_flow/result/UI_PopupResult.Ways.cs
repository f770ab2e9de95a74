namespace Foothold.Client;

/// <summary>What can follow a battle: going home, refilling the army, or the next battle.</summary>
public sealed partial class UI_PopupResult
{
    /// <summary>Seconds. Whoever leads his squads until the end clicks on the field, and not on what has just come up over it.</summary>
    const double Glance = 0.3;

    /// <summary>The player has been told that the squads have gaps.</summary>
    bool knowsGaps;

    void BuildButtons(Row buttons)
    {
        var ready = Clock.RealTime + Glance;
        // After a campaign victory the next battle waits on the map
        if ((wasPvp || !isWinbattle) && !qz_tutorialmanager.isTutorialRunning)
        {
            restoreArmyButton = buttons
                .Button(Lang.Get("ui_result_refill"), Theme.Steel, Seen(RestoreButton), "helmet", Theme.Body)
                .Sized(324, 108)
                .Object;
            restoreArmyButton.Add<qz_restorebutton>();
            var words = Lang.Get(wasPvp ? "ui_result_next_raid" : "ui_result_again");
            nextBattleButton = buttons
                .Button(words, Theme.Red, Seen(NextBattle), wasPvp ? "battle" : "again", Theme.Body)
                .Sized(324, 108)
                .Object;
        }
        home = buttons
            .Button(
                Lang.Get(wasPvp ? "ui_battle_result_btn_return" : "ui_popup_ok_btn_title"),
                Theme.Green,
                Seen(ReturnToMyVillage),
                wasPvp ? "home" : null,
                Theme.Heading
            )
            .Growing()
            .Height(108);
        toBaseButtonText = home.Object.GetInChildren<Label>().First();

        Action Seen(Action act) =>
            () =>
            {
                if (Clock.RealTime >= ready)
                    act();
            };
    }

    /// <summary>From a stage the player returns to its map.</summary>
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

    /// <summary>Refills the army while its losses are still in view.</summary>
    public void RestoreButton() => restoreArmyButton!.Require<qz_restorebutton>().Restore();

    /// <summary>The next search starts at once, and is free. A stage that wasn't won can be retried.</summary>
    public void NextBattle()
    {
        if (EmptyArmy.Refuses("No units to battle with. Draft units first."))
            return;
        // Leaving with gaps in the squads takes a second press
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
