namespace Foothold.Client;

/// <summary>
/// A unit that a guard post could train: how many more, at what price, and how long it takes; or what prevents it.
/// </summary>
public sealed class UnitLayer : Component
{
    public static readonly Template Template = new("UI/Final/UnitLayer", root => root.Add<UnitLayer>().Build());

    public SpecUnit.Info info = null!;
    public int curUnitLevel;

    /// <summary>Whether the unit can be ordered.</summary>
    public bool createUnit;
    FigureCard card = null!;

    /// <summary>Opens whatever the player needs first; null if the unit can be ordered, or the post is full.</summary>
    Action? openRequirement;

    void Build()
    {
        card = this.FigureCard().Fill();
        card.Button.Clicked += CreateUnit;
        card.More.Clicked += ShowInfo;
    }

    public void Init(SpecUnit.Info info, Json tech, Building bld)
    {
        var known = tech.FirstOrDefault(one => one.UnitType == info.id);
        this.info = info;
        curUnitLevel = known?.TechLevel ?? 0;
        openRequirement = null;
        if (info.id is UnitId.Rifleman or UnitId.GaldrianRifleman)
            qz_tutorialmanager.instance.OrNull()?.AddObject(card.Button.Object, "GUARD_SOLDIER_PRODUCT");
        var post = bld.Object.Require<BuildingUnitMake>();
        var held = post.Held(info);
        var free = post.CountThatFits(info);
        var reason =
            known is null ? RequireResearch()
            : curUnitLevel < 1 ? RequireFirstLevel()
            : free > 0 ? ""
            : held > 0 ? Lang.Get("ui_training_unit_complete_desc")
            : RequireLargerPost(bld);
        createUnit = reason.Length == 0;
        var price = Math.Max(0, free) * UserData.instance!.TrainCost(info);
        card.Show(
            new(
                info.icon!,
                Lang.Get(info.name),
                curUnitLevel,
                Mark: known is null ? Mark.Locked
                    : held > 0 ? Mark.Selected
                    : Mark.None,
                Reason: reason,
                Prices: [Prices.Of(price, 0), new("clock", TFUtil.ShownTime(free * info.trainTime))],
                Count: createUnit ? post.Gain(info) : "",
                Airborne: info.parachute != 0
            )
        );
    }

    string RequireResearch()
    {
        var (link, reason) = UiUnitBox.MissingRequirement(info, info.techBuildingLv[0]);
        openRequirement = () => Requirement.Follow(link, info.techType, info.nation!, Leave, info);
        return reason;
    }

    string RequireFirstLevel()
    {
        openRequirement = () => UI_Manager.inst!.Open<qz_unitupgradewithparts>("UI/Final/UI_UnitUpgrade_1120")?.SetData(info, null);
        return Lang.Get("ui_msg_cant_insert_skill");
    }

    string RequireLargerPost(Building post)
    {
        openRequirement = () =>
        {
            Leave();
            UiTotalConstruct.MoveToBuilding(post);
        };
        return Requirement.Room(post.specBldInfo!, info);
    }

    static void Leave() => TFGrid.instance!.ClosePopUp(TFGrid.PopUpType.OLD_BAR);

    public void CreateUnit()
    {
        if (createUnit)
            UI_Manager.inst!.Open<UI_PopupUnitConfirm>("UI New/PopupUnitConfirm_t")?.SetUnitSpecId(info.id);
        else if (openRequirement is not null)
            openRequirement();
        else
            card.Button.Refuse(Lang.Get("ui_toast_aldy_setting_forces", Lang.Get(info.name)));
    }

    public void ShowInfo() => UI_Manager.inst!.Open<qz_infopopup>("UI_2/PopupInfo_tr")?.Init(info, curUnitLevel);
}
