using ConstructableState = Foothold.Client.UI_PopupShipConstruct.ConstructableState;

namespace Foothold.Client;

/// <summary>A ship that could be assigned to the selected berth.</summary>
public sealed class UI_DockListItem : Component
{
    public static readonly Template Template = new("UI_2/ListItemDock_tr", root => root.Add<UI_DockListItem>().Build());

    public UI_ShipArrange parentUI = null!;
    SpecShip.Info ship = null!;
    FigureCard card = null!;

    /// <summary>Why the ship can't sail yet, shown when its card is pressed.</summary>
    string reason = "";

    void Build()
    {
        card = this.FigureCard().Fill();
        card.Button.Clicked += Choose;
        card.More.Clicked += () => parentUI.ShowDetail(ship);
    }

    internal void Show(SpecShip.Info ship, UI_ShipArrange fleet)
    {
        this.ship = ship;
        parentUI = fleet;
        var state = UI_PopupShipConstruct.StateOf(ship, out var waitsFor);
        var isBuilt = state is ConstructableState.AlreadyBuilt or ConstructableState.SetOk;
        var isReady = state == ConstructableState.OK;
        var note = "";
        reason = "";
        if (isReady && waitsFor.Length == 0)
        {
            note = Lang.Get("생산 가능");
            reason = Lang.Get("조선소에서 배를 건조하세요");
        }
        else if (!isBuilt)
            note = reason = waitsFor;
        var user = UserData.instance!;
        var level = Math.Max(0, user.GetMyShipLevel(ship.id));
        card.Show(
            new(
                ship.Icon,
                Lang.Get(ship.name),
                level,
                Mark: !isBuilt && !isReady ? Mark.Locked
                    : fleet.IsSelected(ship) ? Mark.Selected
                    : Mark.None,
                Reason: note,
                Prices: isBuilt ? [new("energy", TFUtil.NumberFormat(ship.Energy(level)))] : null,
                Skills: [.. UserData.SkillsOf(user.MyShip(ship.id))],
                AtSea: true,
                Count: state == ConstructableState.SetOk ? Lang.Get("함대 편성 중") : ""
            )
        );
    }

    void Choose()
    {
        if (reason.Length > 0)
            card.Button.Refuse(reason);
        else if (parentUI.IsSelected(ship))
            parentUI.Refresh();
        else
            parentUI.Put(ship.id, parentUI.currentSelectedArrangeIndex);
    }
}
