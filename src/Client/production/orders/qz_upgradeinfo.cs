namespace Foothold.Client;

/// <summary>The price of the next level of a unit or of a part, and the keys that order it.</summary>
public sealed partial class qz_upgradeinfo : Component
{
    /// <summary>The building that researches.</summary>
    public BuildingResearch? buildingscript;
    /// <summary>The list that makes way for an order.</summary>
    public UI_CommonPopUp? grandparent;
    public bool isPartsMaking;
    public SpecUnit.Info info = null!;
    /// <summary>Gems for having it at once, and the seconds it takes without them.</summary>
    public int ruby, time;
    OrderDesk desk = null!;

    internal static qz_upgradeinfo Put(Box page, bool isPartsMaking)
    {
        var orders = page.Object.Add<qz_upgradeinfo>();
        orders.isPartsMaking = isPartsMaking;
        orders.desk = OrderDesk.Put(page, false, Lang.Get(isPartsMaking ? "ui_factory_parts_make_btn" : "ui_research_title"), orders.UpGrade, orders.SpeedUpgrade);
        return orders;
    }

    internal OrderDesk Desk => desk;

    /// <param name="level">The unit's level today.</param>
    /// <param name="reason">Why it can't be researched now; empty if it can.</param>
    public void SetData(SpecUnit.Info info, int level, string reason = "")
    {
        this.info = info;
        var isBest = level >= info.maxLevel;
        desk.Show(info.icon!, info.name, Lang.Get("ui_level_val", World.Language.Number(level)), isBest ? "" : Lang.Get("ui_level_val", World.Language.Number(level + 1)));
        // What grows with the level, the most important first
        foreach (var fact in UnitFact.Of(info, VillageUnitStats.GetUnitEquipStat(info.id, true)).Where(fact => fact.Levels.Length > 1).Take(3))
        {
            var (now, next) = (fact.At(level), isBest || level < 1 ? fact.At(level) : fact.At(level + 1));
            var row = qz_upgradestatitem.InUnits.Make<qz_upgradestatitem>(desk.Facts.Object);
            row.SetData(fact.Name, fact.Show(now), next == now ? "" : fact.Show(next), fact.Bonus, fact.Icon);
            row.SetBar(fact.Length(now), fact.Length(next));
        }
        (time, ruby) = isBest ? (0, 0) : (info.researchTime[level], TFUtil.GetRubyRes([info.researchCost[level], 0, 0, 0]) + TFUtil.GetRubyTimeResearch(info.researchTime[level]));
        desk.ShowCosts(isBest ? [] : [GoldPrice(info.researchCost[level]), .. PartsOf(info, level).Select(part => new Price(part.Info.icon_name!, $"{World.Language.Number(part.Held)}/{World.Language.Number(part.Needed)}", part.Held < part.Needed))]);
        desk.ShowKeys(reason, TFUtil.ShownTime(time), ruby);
    }

    static Price GoldPrice(int gold) => new("gold", TFUtil.NumberFormat(gold), gold > UserData.instance!.MyResource()[0]);

    internal static IEnumerable<(SpecParts.Info Info, int Held, int Needed)> PartsOf(SpecUnit.Info unit, int level) =>
        unit.partsId.GetValueOrDefault(level, []).Where(part => part.id >= 0 && part.num > 0).Select(part => (SpecParts.GetSpecWithId(part.id), UserData.instance!.data!["parts"][$"p{part.id}"].Int, part.num));

    public void UpGrade()
    {
        if (isPartsMaking) PartMake();
        else if (CanResearch(desk.Order, out var level))
        {
            grandparent.OrNone()?.ClosePop();
            int[] cost = [info.researchCost[level]];
            if (VillageMain.res!.CheckResourceAndPopupAdd(cost, bought =>
                {
                    if (bought) DoResearch(false, 1);
                }, closeTop: false)) DoResearch(false, 0);
        }
    }

    public void SpeedUpgrade()
    {
        if (isPartsMaking) PartsMakeImmediate();
        else if (CanResearch(desk.AtOnce!, out _)) AskForGems(ruby, () =>
        {
            grandparent.OrNone()?.ClosePop();
            DoResearch(true, 0);
        });
    }

    static void AskForGems(int gems, Action buy) => PopUp.ShowPopUp(1, Lang.Get("루비 {0} 개를 소모하여\n즉시완료하시겠습니까?", TFUtil.NumberFormat(gems)), () =>
    {
        if (Res.CheckDia(gems)) buy();
        else PopUp.ShowDiaPopup("");
    });

    /// <summary>What the server would refuse is told while the player still sees what he has chosen.</summary>
    bool CanResearch(Button key, out int level)
    {
        level = UserData.instance!.GetUnitTechLevel(info.id);
        if (level >= info.maxLevel) PopUp.ShowAlert(Lang.Get("이미 최고레벨입니다."));
        else if (buildingscript!.GetInfo()["act_state"].Int != 0) PopUp.ShowAlert(Lang.Get("현재 연구중인 항목이 있습니다.\n기존 연구를 먼저 완료해주세요."));
        else if (PartsOf(info, level).Where(part => part.Held < part.Needed).Select(part => (part.Info, part.Needed - part.Held)).ToList() is { Count: > 0 } missing)
            UI_Manager.inst!.Open("UI_2/NotEnoughParts")!.Need<UiNotEnoughParts>().Init(missing);
        else return true;
        key.Refuse();
        return false;
    }

    void DoResearch(bool speed, int isCash)
    {
        var (building, fields) = (buildingscript!, Json.NewObject());
        if (building.IsDestroyed) return;
        (fields["bd_idx"], fields["is_cash"], fields["spec_unit_id"]) = (building.GetInfo()["bd_idx"], speed ? 2 : isCash, info.id);
        fields["tech_lv"] = UserData.instance!.GetUnitTechLevel(info.id) + 1;
        var unit = info.id;
        WWWHelper.PostQueue("Tech/Research", fields, answer =>
        {
            if (answer.IsRefused || building.IsDestroyed) return;
            building.CheckUnderResearching();
            if (speed) building.Announce(unit);
        }, true);
    }
}
