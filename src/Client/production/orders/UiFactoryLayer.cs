namespace Foothold.Client;

/// <summary>A vehicle in the laboratory's list: the parts, gold and time that its next level takes.</summary>
public sealed class UiFactoryLayer : Component
{
    /// <summary>Whether a unit's next level can be researched. Missing parts don't lock it: the player can still get them.</summary>
    public enum State
    {
        Ready,
        BuildingTooLow,
        Unknown,
        MaxLevel,
        MissingParts,
    }

    const int MaxParts = 4;
    const float WordsStart = 186;
    const float PartsStart = 510;
    const float CostsStart = 1140;
    const float ButtonWidth = 276;

    public static readonly Template Template = new("UI_2/FactoryLayer", root => root.Add<UiFactoryLayer>().Build());

    public SpecUnit.Info info = null!;
    public int curUnitLevel;
    internal Button Order { get; private set; } = null!;
    readonly CostWell[] parts = new CostWell[MaxParts];
    UiFactory list = null!;
    Surface unitImg = null!;
    Label nameText = null!;
    Label lv = null!;
    Label goldText = null!;
    Label timeText = null!;
    Label msg = null!;
    SceneObject costs = null!;

    void Build()
    {
        var card = this.Surface(Recipes.Card(), "Card");
        unitImg = card.Surface(Recipes.Scene(null), "Picture").At(9, 9, 156, 102);
        unitImg.IsUpright = true;
        card.CornerButton("info", clicked: ShowInfo).AnchorAt(0, 0, 54, 54, 114, 6);
        nameText = card.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy))
            .Named("Name")
            .At(WordsStart, 24, PartsStart - WordsStart - 12, 36);
        lv = card.Text("", Theme.Quiet(Theme.Body)).At(WordsStart, 63, PartsStart - WordsStart - 12, 33);
        var needs = card.Row(12, name: "Parts").At(PartsStart, 21, CostsStart - PartsStart - 24, 78);
        for (var i = 0; i < MaxParts; i++)
            parts[i] = new(needs, Theme.Body, 6);
        var prices = card.Column(6, name: "Costs").At(CostsStart, 21, 210, 78);
        costs = prices.Object;
        goldText = Cost("gold");
        timeText = Cost("clock");
        msg = card.Text("", Theme.OnPaper(Theme.Body, Weight.Bold).In(Theme.Bad), Align.End, Wrap.Words)
            .Named("Reason")
            .AtEnd(18, ButtonWidth + 90, 12, 12);
        Order = card.Button(Lang.Get("ui_btn_research"), Theme.Amber, () => list.UpGrade(curUnitLevel, info, Order))
            .AnchorAt(1, .5f, ButtonWidth, 84, -15);

        Label Cost(string icon)
        {
            var line = prices.Row(9, name: icon);
            line.Picture(icon, 36);
            return line.Text("", Theme.OnPaper(Theme.Body, Weight.Bold));
        }
    }

    public State Init(SpecUnit.Info data, UiFactory list)
    {
        info = data;
        this.list = list;
        curUnitLevel = UserData.instance!.GetUnitTechLevel(data.id);
        var state = StateOf(info, list.Level, out var reason);
        var isRunning = WorkProgress.Of(ActState.Research, info.id) is not null;
        if (isRunning)
            reason = Lang.Get("ui_researching");
        // The running level has already been paid for
        var isPaid = isRunning || state == State.MaxLevel;
        var isOpen = !isRunning && state is State.Ready or State.MissingParts;
        unitImg.Recipe = Recipes.Scene(qz_imagepreloader.GetSprite(info.icon!), IsLocked(state, curUnitLevel), 1.12f);
        TFUtil.SetUiText(nameText, Lang.Get(info.name));
        TFUtil.SetUiText(lv, qz_infoSetter.LevelOf(curUnitLevel));
        TFUtil.SetUiText(msg, reason);
        msg.Style = msg.Style.In(isPaid ? Theme.InkSoft : Theme.Bad);
        msg.Object.Active = !isOpen;
        Order.Object.Active = isOpen;
        // The button looks disabled, but a press on it says what is missing
        Order.ShownAs = state == State.MissingParts ? Stage.State.Disabled : null;
        costs.Active = !isPaid;
        Price[] needed = isPaid ? [] : [.. qz_upgradeinfo.PartPrices(info, curUnitLevel)];
        for (var i = 0; i < MaxParts; i++)
            parts[i].Show(i < needed.Length ? needed[i] : null);
        if (isPaid)
            return state;
        goldText.ShowPrice(info.researchCost[curUnitLevel], 0);
        TFUtil.SetUiText(timeText, TFUtil.ShownTime(info.researchTime[curUnitLevel]));
        return state;
    }

    /// <summary>Whether the player can't have the unit yet. Units that only lack their next level aren't shown as locked.</summary>
    internal static bool IsLocked(State state, int level) => level < 1 && state is State.BuildingTooLow or State.Unknown;

    /// <param name="buildingLevel">The level of the building that researches.</param>
    /// <param name="reason">Why the unit can't be researched, whatever the player pays.</param>
    public static State StateOf(SpecUnit.Info unit, int buildingLevel, out string reason)
    {
        var user = UserData.instance!;
        var level = user.GetUnitTechLevel(unit.id);
        // Some units have to be bought or discovered first, whatever the building's level
        var isKnown = user.GetUnitTechRow(unit.id) is not null && user.IsRevealed(unit);
        var state =
            level >= unit.maxLevel ? State.MaxLevel
            : !isKnown ? State.Unknown
            : buildingLevel < unit.techBuildingLv[level] ? State.BuildingTooLow
            : qz_upgradeinfo.LacksParts(unit, level) ? State.MissingParts
            : State.Ready;
        reason = state switch
        {
            State.MaxLevel => Lang.Get("최고레벨"),
            State.Unknown => UiUnitBox.MissingRequirement(unit, unit.techBuildingLv[level]).Reason,
            State.BuildingTooLow => Requirement.Level(Requirement.ResearchBuildingOf(unit.techType), unit.techBuildingLv[level]),
            _ => "",
        };
        return state;
    }

    public void ShowInfo() => UI_Manager.inst!.Open<qz_infopopup>("UI_2/PopupInfo_tr")?.Init(info, curUnitLevel);
}
