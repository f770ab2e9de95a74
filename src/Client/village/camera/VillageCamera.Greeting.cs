namespace Foothold.Client;

/// <summary>Greets players once the flight into their village has ended.</summary>
public sealed partial class VillageCamera
{
    void Greet()
    {
        if (!TFGrid.gridMyVill)
            qz_tutorialmanager.instance.OrNull()?.CheckTutorial("1", false);
        else if (!qz_noticeBoard.isNoticeBoardOn)
            FieldRoutines.Now.Run(ShowGifts());
    }

    IEnumerator<Wait> ShowGifts()
    {
        // Players first see who attacked while they were away, and may want to look at the reports. Nobody attacks new players, and
        // they shouldn't begin anything before the tutorial does
        if (Tutorial.IsOver(UserData.tutorial_progress))
            yield return Wait.Until(() => World.Interface.FrontWindow is null && !Building.isInstallMode);
        UI_Manager.inst!.Open<qz_attendanceCheck>("UI/Final/Attendance_0322")!.onClose = ShowNews;
    }

    void ShowNews()
    {
        // The calendar is also closed when the game closes
        if (IsDestroyed || !UserData.instance.Exists())
            return;
        qz_tutorialmanager.instance.OrNull()?.CheckTutorial("1", false);
        if (!qz_tutorialmanager.isTutorialRunning)
            ShowPopups();
    }

    static void ShowPopups()
    {
        if (SpecVars.GetProductionPopup() == 1 && UserData.instance!.GetPopupProduct())
            Show("UI_2/Ui_popup_product");
        if (pell.NewsPopup.IsNew && UserData.instance!.GetPopupNews())
            Show("UI/Final/News_popup");

        static void Show(string path)
        {
            // Behind anything that is already open
            if (UI_Manager.inst!.Open(path) is not { } popup)
                return;
            popup.Index = 0;
            popup.Require<Canvas>().ToBack();
        }
    }
}
