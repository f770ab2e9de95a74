namespace Foothold.Client;

/// <summary>
/// All ships of both nations. Finished ones can be assigned to the selected berth; the others say what they are waiting for.
/// </summary>
public sealed partial class UI_ShipArrange
{
    const int Lanes = 3;

    Window selectWindow = null!;
    NationTabs nationButtons = null!;
    RowList wholeList = null!;
    SpecShip.Info[] listscroll = [];

    void BuildSelection()
    {
        selectWindow = this.Window(Window.Medium, Lang.Get("함선 선택"), Refresh, strip: Window.TabStrip);
        nationButtons = selectWindow.Strip.NationTabs(ShowNation);
        wholeList = selectWindow.Page.List(
            UI_DockListItem.Template,
            (row, i) => row.Require<UI_DockListItem>().Show(listscroll[i], this),
            210,
            Lanes,
            15,
            new(15)
        );
        wholeList.View.Fill(0, 3, 24, 3);
        selectWindow.Page.ScrollBar(wholeList.View).AtEnd(9, 15, 15, 15);
    }

    public void ShowInfo() => ShowShips(true);

    public void BackToMain() => ShowShips(false);

    void ShowShips(bool areShown)
    {
        if (selectWindow.Object.Active != areShown)
            Object.Require<Canvas>().TurnPage();
        mainWindow.Object.Active = !areShown;
        selectWindow.Object.Active = areShown;
    }

    /// <summary>Lists the ships of the player's own nation, until the player selects the other one.</summary>
    public void SetSelectableList()
    {
        if (Nations.IsGaldria)
            ShowGER();
        else
            ShowUSA();
    }

    public void ShowUSA() => ShowNation("U");

    public void ShowGER() => ShowNation("G");

    void ShowNation(string nation)
    {
        nationButtons.Nation = nation;
        listscroll = [.. SpecShip.GetSpecNation(nation)];
        wholeList.Count = listscroll.Length;
        wholeList.View.Offset = Vector2.Zero;
        wholeList.ShowAgain();
    }

    /// <summary>Opens the ship's own window.</summary>
    internal void ShowDetail(SpecShip.Info ship)
    {
        if (UI_Manager.inst!.Open<qz_unitupgradewithparts>("UI/Final/UI_ShipUpgrade_1120") is not { } window)
            return;
        var army = Army;
        window.SetData(ship, army);
        window.Closed += () =>
        {
            // That window's close button closes the army screen as well
            if (!IsDestroyed && army != Army)
                ClosePop();
        };
    }

    internal bool IsSelected(SpecShip.Info ship) => myShipArrange[currentSelectedArrangeIndex] == ship.id;
}
