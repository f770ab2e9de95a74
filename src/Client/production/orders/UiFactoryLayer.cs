namespace Foothold.Client;

/// <summary>A unit in the list of what can be researched: how long that takes, or what stands in the way.</summary>
public sealed class UiFactoryLayer : Component
{
    /// <summary>Parts that are missing don't lock a unit: they can still be had.</summary>
    public enum State { Ready, LowBuilding, Unknown, Best, NoParts }

    public static readonly Template Template = new("UI_2/FactoryLayer", root => root.Add<UiFactoryLayer>().Build());

    public SpecUnit.Info info = null!;
    public int curUnitLevel;
    UI_CommonPopUp list = null!;
    FigureCard card = null!;

    void Build()
    {
        card = this.FigureCard().Fill();
        card.Button.Clicked += () => list.ShowInfo(info);
        card.More.Clicked += ShowInfo;
    }

    public State Init(SpecUnit.Info data, UI_CommonPopUp list)
    {
        (info, this.list, curUnitLevel) = (data, list, UserData.instance!.GetUnitTechLevel(data.id));
        var state = StateOf(info, list.techBuildingLevel, out var reason);
        var work = list.bs!.GetInfo();
        var isRunning = work["act_state"].Int == BuildingResearch.Researching && work["act_spec_id"].Int == info.id;
        card.Show(new(info.icon!, Lang.Get(info.name), curUnitLevel, Mark: state is State.LowBuilding or State.Unknown ? Mark.Locked : list.Chosen == info ? Mark.Selected : Mark.None,
            Reason: isRunning ? Lang.Get("ui_researching") : reason, Prices: state == State.Best ? [] : [new("clock", TFUtil.ShownTime(info.researchTime[curUnitLevel]))], Airborne: info.parachute != 0));
        return state;
    }

    /// <param name="building">The level of the building that researches.</param>
    /// <param name="reason">Why it can't be researched, whatever the player pays.</param>
    public static State StateOf(SpecUnit.Info unit, int building, out string reason)
    {
        var (user, level) = (UserData.instance!, UserData.instance!.GetUnitTechLevel(unit.id));
        // Some have to be bought or found out about first, whatever the building's level
        var isKnown = user.GetUnitTechRow(unit.id) is not null && (user.MyNation().Contains(unit.nation!, StringComparison.Ordinal) || user.GetSpyTech(unit.id, 1)?["spy_state"].Text.Contains('E') == true);
        var state = level >= unit.maxLevel ? State.Best : !isKnown ? State.Unknown : building < unit.techBuildingLv[level] ? State.LowBuilding
            : qz_upgradeinfo.PartsOf(unit, level).Any(part => part.Held < part.Needed) ? State.NoParts : State.Ready;
        reason = state switch
        {
            State.Best => Lang.Get("최고레벨"),
            State.Unknown => UiUnitBox.WhatIsMissing(unit, unit.techBuildingLv[level]).Reason,
            State.LowBuilding => Lang.Get("ui_upgrade_need_bldlv_desc", World.Current.Language.Number(unit.techBuildingLv[level]), Lang.Get(unit.techType == SpecUnit.TechType.Factory ? "bld_ordnancelab" : "bld_academy")),
            _ => "",
        };
        return state;
    }

    public void ShowInfo() => UI_Manager.inst!.Open("UI/Final/UI_UnitUpgrade_1120")?.Need<qz_unitupgradewithparts>().SetData(info, null);
}
