using SkiaSharp;

namespace Foothold.Client;

public sealed partial class UI_Manager
{
    /// <summary>The colours of equipment by grade: for the name, and for the background of the picture.</summary>
    public SKColor[] m_gradeColors => [.. Grades.Select(grade => grade.Text)];
    public SKColor[] m_gradeBgColors => [.. Grades.Select(grade => grade.Low)];

    /// <summary>Whether the next tap sends the selected squads somewhere.</summary>
    public bool groupShow => BattleState.Now.Selection.Mode == VillageCamera.BattlePickMode.GroupMove;

    static IEnumerable<Grade> Grades => Enumerable.Range(0, qz_infopopup.MAX_EQUIP_GRADE + 1).Select(Grade.Of);

    public static UI_Manager? GetInst() => inst;

    public void BuildingUiSetting() => TFGrid.instance!.SetPoolBuilding();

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
