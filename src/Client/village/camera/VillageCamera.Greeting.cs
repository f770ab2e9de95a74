namespace Foothold.Client;

/// <summary>What the player is greeted with when the flight into his village has ended.</summary>
public sealed partial class VillageCamera
{
    void Greet()
    {
        if (!TFGrid.gridMyVill)
            qz_tutorialmanager.instance.OrNone()?.CheckTutorial("1", false);
        else if (!qz_noticeBoard.isNoticeBoardOn)
            UI_Manager.inst!.Open<qz_attendanceCheck>("UI/Final/Attendance_0322")!.onClose = ShowNews;
    }

    void ShowNews()
    {
        // The calendar also closes with the game
        if (IsDestroyed || !UserData.instance.Exists())
            return;
        qz_tutorialmanager.instance.OrNone()?.CheckTutorial("1", false);
        if (!qz_tutorialmanager.isTutorialRunning)
            Run(TellNews());
    }

    static IEnumerator<Wait> TellNews()
    {
        // First the player reads who came while he was away
        yield return Wait.Until(static () => UserData.defenceLog is not { Count: > 0 });
        if (SpecVars.GetProductionPopup() == 1 && UserData.instance!.GetPopupProduct())
            Show("UI_2/Ui_popup_product");
        if (UserData.instance!.GetPopupNews())
            Show("UI/Final/News_popup");

        static void Show(string path)
        {
            // Behind whatever is open already
            if (UI_Manager.inst!.Open(path) is not { } popup)
                return;
            popup.Index = 0;
            popup.Need<Canvas>().ToBack();
        }
    }
}
