namespace Foothold.Client;

/// <summary>The card in a research building: how long the research of the next level takes, or what prevents it.</summary>
public sealed partial class UI_UnitListScrollItem
{
    public static readonly Template InResearch = new("UI_2/CardUnit_tr", root => root.Add<UI_UnitListScrollItem>().BuildResearchCard());

    FigureCard card = null!;

    void BuildResearchCard()
    {
        isResearchMenu = true;
        card = this.FigureCard().Fill();
        card.Button.Clicked += ShowPopupUnitConfirm;
        card.More.Clicked += ShowInfo;
    }

    internal void ShowResearchCard(SpecUnit.Info unit, UI_CommonPopUp list)
    {
        thisunit = unit;
        thislevel = UserData.instance!.GetUnitTechLevel(unit.id);
        parent = list;
        var state = UiFactoryLayer.StateOf(unit, list.techBuildingLevel, out var reason);
        var work = list.bs!.GetInfo();
        var isRunning = work.ActionState == ActState.Research && work.ActionTarget == unit.id;
        card.Show(
            new(
                unit.icon!,
                Lang.Get(unit.name),
                thislevel,
                Mark: UiFactoryLayer.IsLocked(state, thislevel) ? Mark.Locked
                    : list.Selected == unit ? Mark.Selected
                    : Mark.None,
                Reason: isRunning ? Lang.Get("ui_researching") : reason,
                Prices: state == UiFactoryLayer.State.MaxLevel ? [] : [new("clock", TFUtil.ShownTime(unit.researchTime[thislevel]))],
                Airborne: unit.parachute != 0,
                Framed: list.Selected == unit
            )
        );
    }
}
