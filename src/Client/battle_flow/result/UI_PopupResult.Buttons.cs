namespace Foothold.Client;

/// <summary>The buttons below a result: to go home, to refill the army, and to start the next battle.</summary>
public sealed partial class UI_PopupResult
{
    void BuildButtons(Row buttons, int stars)
    {
        Run(ShowButtons(buttons.Object.Add<Layer>(), stars));
        // After a campaign victory the next battle waits on the map
        if ((wasPvp || !isWinbattle) && !qz_tutorialmanager.isTutorialRunning)
        {
            var place = buttons.Group("Refill").Sized(324, 108).Object;
            restoreArmyButton = place.Button(Lang.Get("ui_result_refill"), Theme.Steel, RestoreButton, "helmet", Theme.Body).Fill().Object;
            restoreArmyButton.Add<qz_restorebutton>();
            // The place stays empty after a refill, so that the other buttons don't move under the mouse
            place.Active = restoreArmyButton.Active;
            var words = Lang.Get(wasPvp ? "ui_result_next_raid" : "ui_result_again");
            nextBattleButton = buttons.Button(words, Theme.Red, NextBattle, wasPvp ? "battle" : "again", Theme.Body).Sized(324, 108).Object;
        }
        home = buttons
            .Button(
                Lang.Get(wasPvp ? "ui_battle_result_btn_return" : "ui_popup_ok_btn_title"),
                Theme.Green,
                ReturnToMyVillage,
                wasPvp ? "home" : null,
                Theme.Heading
            )
            .Growing()
            .Height(108);
        toBaseButtonText = home.Object.GetInChildren<Label>().First();
    }

    /// <summary>
    /// Shows the buttons once all stars and numbers stand. A player who was still giving orders when the battle ended meant to click on
    /// the field, and hasn't read the result yet.
    /// </summary>
    static IEnumerator<Wait> ShowButtons(Layer layer, int stars)
    {
        layer.Alpha = 0;
        yield return Wait.Seconds(Math.Max(CountSeconds, stars * StarSeconds));
        layer.Alpha = 1;
    }

    /// <summary>Returns to the player's village and, after a campaign battle, to the campaign's map.</summary>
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
                UI_Manager.inst!.Open<UI_PopupMapSelect>(map)?.FoughtAgain = isFoughtAgain ? currentbattleStage : null;
        });
        Close();
    }

    /// <summary>Refills the army.</summary>
    public void RestoreButton() => restoreArmyButton!.Require<qz_restorebutton>().Restore();

    /// <summary>Starts the next raid, whose search is free, or retries a campaign stage that wasn't won.</summary>
    public void NextBattle() => ArmyCheck.March("No units to battle with. Draft units first.", BeginNext, this);

    void BeginNext()
    {
        if (!wasPvp)
        {
            StageBattle.Enter(nextbattleStory, currentbattleStage);
            return;
        }
        qz_pvpbattle.Exited();
        qz_pvpbattle.s_instance!.EnterFoundPVPBattle(0, 1);
    }

    public void Close()
    {
        Clock.Scale = 1;
        Object.Destroy();
        VillageMain.uiCommon!.CloseTopWindow();
    }
}
