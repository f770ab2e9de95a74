namespace Foothold.Client;

/// <summary>The price of the next level of a unit or a part, and the buttons that order it.</summary>
public sealed partial class qz_upgradeinfo : Component
{
    /// <summary>The building that researches.</summary>
    public BuildingResearch? buildingscript;

    /// <summary>The list that closes after an order.</summary>
    public UI_CommonPopUp? grandparent;
    public bool isPartsMaking;
    public SpecUnit.Info info = null!;

    /// <summary>The gems that it costs to get the next level at once.</summary>
    public int ruby;

    /// <summary>The duration without gems, in seconds.</summary>
    public int time;
    OrderButtons buttons = null!;

    /// <summary>Why the next level or part can't be ordered, whatever the player pays.</summary>
    string reason = "";

    /// <summary>Whether parts for the research are missing. Unlike gold and materials, these can't be bought with the order.</summary>
    bool lacksParts;
    internal Row Costs => buttons.Costs;

    /// <summary>Raised when the player places an order, so that the window around this panel can close.</summary>
    internal event Action? Ordered;

    internal static qz_upgradeinfo Put(Box place, bool isPartsMaking)
    {
        var orders = place.Object.Add<qz_upgradeinfo>();
        orders.isPartsMaking = isPartsMaking;
        orders.buttons = OrderButtons.Put(
            place,
            // The market sells dozens at a time, and the factory makes a single one
            isPartsMaking ? $"{Lang.Get("ui_factory_parts_make_btn")} ×1" : Lang.Get("ui_btn_research"),
            orders.UpGrade,
            orders.SpeedUpgrade
        );
        return orders;
    }

    /// <param name="level">The unit's current level.</param>
    public void SetData(SpecUnit.Info info, int level)
    {
        this.info = info;
        time = 0;
        ruby = 0;
        lacksParts = level < info.maxLevel && LacksParts(info, level);
        if (level >= info.maxLevel)
            SetResource([]);
        else
        {
            var gold = info.researchCost[level];
            time = info.researchTime[level];
            ruby = TFUtil.GetRubyRes([gold, 0, 0, 0]) + TFUtil.GetRubyTimeResearch(time);
            SetResource([gold], PartPrices(info, level));
        }
        ShowButtons();
    }

    /// <param name="reason">Why nothing can be ordered, whatever the player pays; empty if it can.</param>
    internal void Forbid(string reason)
    {
        this.reason = reason;
        ShowButtons();
    }

    void ShowButtons()
    {
        var seconds = isPartsMaking ? infoParts.cost_time : time;
        var gems = isPartsMaking ? exRuby : ruby;
        // No gem button for something that takes no time anyway
        buttons.ShowButtons(reason, TFUtil.ShownTime(seconds), seconds > 0 ? gems : 0);
        buttons.ShowRefusal(lacksParts);
    }

    /// <summary>Shows what the order costs.</summary>
    public void SetResource(int[] needRes, IEnumerable<Price>? parts = null) => buttons.ShowCosts(needRes, parts);

    internal static IEnumerable<(SpecParts.Info Info, int Held, int Needed)> PartsOf(SpecUnit.Info unit, int level) =>
        unit.ResearchParts(level).Select(part => (SpecParts.GetSpecWithId(part.id), UserData.instance!.PartsHeld(part.id), part.num));

    static IEnumerable<(SpecParts.Info Info, int Held, int Needed)> MissingParts(SpecUnit.Info unit, int level) =>
        PartsOf(unit, level).Where(part => part.Held < part.Needed);

    internal static bool LacksParts(SpecUnit.Info unit, int level) => MissingParts(unit, level).Any();

    /// <summary>The parts that the research of the next level needs, and how many of them the player has.</summary>
    internal static IEnumerable<Price> PartPrices(SpecUnit.Info unit, int level) =>
        PartsOf(unit, level)
            .Select(part => new Price(
                part.Info.icon_name!,
                TFUtil.OutOf(part.Held, part.Needed),
                part.Held < part.Needed,
                Lang.Get(part.Info.name)
            ));

    public void UpGrade()
    {
        if (isPartsMaking)
            PartMake();
        else if (CanResearch(buildingscript!, info, buttons.Order))
        {
            var level = UserData.instance!.GetUnitTechLevel(info.id);
            CloseWindows();
            VillageMain.res!.Pay([info.researchCost[level]], isCash => DoResearch(buildingscript!, info, false, isCash), closeTop: false);
        }
    }

    public void SpeedUpgrade()
    {
        if (isPartsMaking)
            PartsMakeImmediate();
        else if (CanResearch(buildingscript!, info, buttons.AtOnce!))
            AskForGems(
                ruby,
                () =>
                {
                    CloseWindows();
                    DoResearch(buildingscript!, info, true, 0);
                }
            );
    }

    void CloseWindows()
    {
        grandparent.OrNull()?.ClosePop();
        Ordered?.Invoke();
    }

    void AskForGems(int gems, Action buy) =>
        Res.PayGems(Lang.Get("루비 {0} 개를 소모하여\n즉시완료하시겠습니까?", TFUtil.NumberFormat(gems)), gems, buy, CloseWindows);

    /// <summary>
    /// Whether the server would accept the research. If not, tells the player why, while the selection is still visible.
    /// </summary>
    internal static bool CanResearch(BuildingResearch building, SpecUnit.Info unit, Button? button)
    {
        var level = UserData.instance!.GetUnitTechLevel(unit.id);
        if (level >= unit.maxLevel)
            PopUp.ShowAlert(Lang.Get("이미 최고레벨입니다."));
        else if (building.GetInfo().ActionState != ActState.Idle || UserData.IsOrdered(building.Object.Require<Building>()))
            PopUp.ShowAlert(Lang.Get("현재 연구중인 항목이 있습니다.\n기존 연구를 먼저 완료해주세요."));
        else if (LacksParts(unit, level))
            UI_Manager.inst!.Open<UiNotEnoughParts>("UI_2/NotEnoughParts")!.Init(() => MissingParts(unit, level));
        else
            return true;
        button?.Refuse();
        return false;
    }

    internal static void DoResearch(BuildingResearch building, SpecUnit.Info unit, bool speed, int isCash) =>
        UserData.instance!.Research(
            building.GetInfo().UniqueId,
            unit.id,
            speed ? 2 : isCash,
            answer =>
            {
                if (answer.IsRefused || building.Current is not { } current)
                    return;
                current.CheckUnderResearching();
                if (speed)
                    current.Announce(unit.id);
            }
        );
}
