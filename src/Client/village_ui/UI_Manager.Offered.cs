using SkiaSharp;

namespace Foothold.Client;

public sealed partial class UI_Manager
{
    /// <summary>The colours of equipment by grade: for the name, and for the background of the picture.</summary>
    public SKColor[] m_gradeColors => [.. Grades.Select(grade => grade.Text)];
    public SKColor[] m_gradeBgColors => [.. Grades.Select(grade => grade.Low)];

    /// <summary>Whether the next tap sends the selected squads somewhere.</summary>
    public bool groupShow => BattleState.Now.Selection.Mode == VillageCamera.BattlePickMode.GroupMove;

    /// <summary>The construction menu for scenes, after BuildingUiSetting.</summary>
    public SceneObject? popupBuildUI;

    /// <summary>The window in which research is ordered, if it is open.</summary>
    public SceneObject? upGradePopUp => World.The<UpgradePopup>().OrNull()?.Object;

    static IEnumerable<Grade> Grades => Enumerable.Range(0, qz_infopopup.MAX_EQUIP_GRADE + 1).Select(Grade.Of);

    public static UI_Manager? GetInst() => inst;

    /// <summary>Creates the construction menu for scenes, but doesn't open it yet.</summary>
    public void BuildingUiSetting()
    {
        if (popupBuildUI.Exists())
            return;
        var menu = Open<UI_PopupBuild>(UI_PopupBuild.Template.Path)!;
        popupBuildUI = menu.Object;
        menu.PopUpInit(false);
        menu.Close();
    }

    public bool ClearTopUGUIPopup() => TFGrid.instance!.Backbutton_CloseMiddleDepth(false);

    public void SwapGroupMoveMode()
    {
        if (groupShow)
            ShowGroupMoveHide();
        else
            ShowGroupMoveShow();
    }

    public void ShowGroupMoveShow() => UI_VillageMenu.ClickAllBtn();

    public void ShowGroupMoveHide() => BattleState.Now.Selection.Clear();

    public void BombTest() => TestBomber.Send();

    public void ShowHideLoading(bool type) { }

    public void ShowProgressCover(bool visible) { }

    public void BackButtonAction_CloseOnTop() { }
}
