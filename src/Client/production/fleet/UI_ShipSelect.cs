namespace Foothold.Client;

/// <summary>
/// Asks which ship should go into an empty berth. It lists the player's own nation, and any ships of the other one that have
/// been built.
/// </summary>
public sealed class UI_ShipSelect : Component
{
    public static readonly Template Template = new(
        "UI_2/PopupShipSelect_tr",
        root => root.OnCanvas(Screens.Popups).Add<UI_ShipSelect>().Build()
    )
    {
        Sample = root => root.Require<UI_ShipSelect>().SetShipList(),
    };

    public RowList content = null!;
    public UI_ShipArrange shipArrange = null!;

    /// <summary>The berth to fill.</summary>
    public int selectNum;
    internal qz_skillinfoballoon infoballoon = null!;
    SpecShip.Info[] ships = [];

    void Build()
    {
        var window = this.Window(Window.Medium, Lang.Get("함선 선택"), ClosePop);
        content = window.Page.List(
            qz_listitemShiparrange.Template,
            (row, i) => row.Require<qz_listitemShiparrange>().SetData(ships[i], this),
            138,
            1,
            12,
            new(15)
        );
        content.View.Fill(0, 3, 24, 3);
        window.Page.ScrollBar(content.View).AtEnd(9, 15, 15, 15);
        infoballoon = qz_skillinfoballoon.Put(this);
        this.Shows(SetShipList, "building", "ship", "ship_arrange", "ship_v2_skill");
    }

    public void Init(UI_ShipArrange arrange, int slot)
    {
        shipArrange = arrange;
        selectNum = slot;
        SetShipList();
    }

    /// <summary>Lists the ships, beginning with those that can sail at once.</summary>
    void SetShipList()
    {
        var user = UserData.instance!;
        var fleet = user.MyShipArrange();
        ships =
        [
            .. SpecShip
                .GetAllSpecs()
                .Where(ship => ship.nation == user.MyNation() || user.GetMyShipLevel(ship.id) > 0)
                .OrderBy(ship =>
                    user.GetMyShipLevel(ship.id) <= 0 ? 2
                    : fleet.Contains(ship.id) ? 1
                    : 0
                ),
        ];
        content.Count = ships.Length;
        content.ShowAgain();
    }

    public void ChooseShip(int specShipId)
    {
        shipArrange.OrNull()?.Put(specShipId, selectNum);
        ClosePop();
    }

    public void ClosePop() => Object.Destroy();
}
