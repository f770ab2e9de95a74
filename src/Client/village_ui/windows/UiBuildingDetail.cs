namespace Foothold.Client;

/// <summary>
/// A building's card in the construction menu. If the building isn't available yet, the card says why, and links to what is
/// missing.
/// </summary>
public sealed partial class UiBuildingDetail : Component
{
    public static readonly Template Template = new("UI/Final/BuildingDetail", root => root.Add<UiBuildingDetail>().Build());

    ItemCard card = null!;

    public SpecBuilding.Info buildingInfo = null!;
    public bool isClickable;

    /// <summary>The building that has to be upgraded before the player can build more of this one; TRN for none.</summary>
    public SpecBuilding.exType exType = SpecBuilding.exType.TRN;

    void Build()
    {
        card = this.ItemCard().Fill();
        card.Button.Clicked += StartBuild;
        card.InfoButton(ShowInfo);
        detailBox = card.Object;
        BuildBack();
    }

    protected override void OnDisabled() => TurnTo(false);

    /// <param name="commandType">The tab that the card is in; 0 for the navy's.</param>
    public void Init(SpecBuilding.Info info, int commandType)
    {
        // The player may be reading the back while the menu is updated
        if (buildingInfo != info)
            TurnTo(false);
        buildingInfo = info;
        exType = SpecBuilding.exType.TRN;
        var user = UserData.instance!;
        var gate = commandType == 0 ? SpecBuilding.exType.HAR : SpecBuilding.exType.COM;
        var level = user.GetRefId(gate);
        var limit = info.MaxCountAt(level);
        var count = TFUtil.CountBuilt(info);
        isClickable = TFUtil.CheckCanBuild(info, commandType);
        Teach(info, user.MyNation());
        var (mark, reason) = (count == 0 ? Mark.New : Mark.None, "");
        if (!isClickable)
            (mark, reason) = Obstacle(gate, level, count);
        card.Button.Enabled = mark != Mark.SoldOut;
        card.Show(
            new(
                PictureNames.Portrait(info, 1),
                Lang.Get(info.name),
                [.. Prices.Of(info.Price(0))],
                TFUtil.ShownTime(info.costTime[0]),
                TFUtil.OutOf(count, limit),
                mark,
                reason
            ),
            Lang.Get("ui_new")
        );
    }

    (Mark, string) Obstacle(SpecBuilding.exType gate, int level, int count)
    {
        // Planes also need an airfield, whatever the command centre allows
        if (count < buildingInfo.MaxCountAt(level))
        {
            exType = buildingInfo.LimitingBuilding;
            return (Mark.Locked, Requirement.Level(exType, buildingInfo.refLv[0]));
        }
        var next = level >= SpecBuilding.HighestLevel ? 0 : FindNextCommandLevelForBuild(buildingInfo, level, count);
        if (next < 1)
            return (Mark.SoldOut, Lang.Get("ui_shop_bld_stat_complete"));
        exType = gate;
        var request = gate == SpecBuilding.exType.HAR ? "ui_Achv_vlg_lvupnaval_405021_desc" : "ui_Achv_vlg_lvupcc_405011_desc";
        return (Mark.Locked, Lang.Get(request, TFUtil.NumberFormat(next)));
    }

    /// <summary>Registers the card with the tutorial, which asks the player for some of the buildings.</summary>
    void Teach(SpecBuilding.Info info, string nation)
    {
        var step = (info.ex_type, info.id) switch
        {
            (SpecBuilding.exType.TRN, _) when info.nation == nation => "BUILD_AIRPLANE",
            (SpecBuilding.exType.SYD, _) => "BUILD_HARBOR",
            (SpecBuilding.exType.ACA, _) => "BUILD_ACADEMY",
            (SpecBuilding.exType.BAR, _) => "BUILD_BARRACK",
            (SpecBuilding.exType.TRD, _) => "BUILD_DOCK",
            (SpecBuilding.exType.SCB, _) => "BUILD_INTEL",
            (_, BuildingId.Watchtower) when nation.Contains('U') => "BUILD_WATCHTOWER",
            (_, BuildingId.GaldrianWatchtower) when nation.Contains('G') => "BUILD_WATCHTOWER",
            (_, BuildingId.GuardPost) => "BUILD_GUARDS",
            _ => null,
        };
        if (step is not null)
            qz_tutorialmanager.instance.OrNull()?.AddObject(card.Object, step);
    }

    /// <summary>The first level of the limiting building that allows more than now; 0 or less if none does.</summary>
    public static int FindNextCommandLevelForBuild(SpecBuilding.Info info, int commandLevel, int curCount)
    {
        if (curCount >= info.refCount[^1])
            return -1;
        var now = commandLevel < 1 ? 0 : info.refCount[Math.Min(commandLevel, info.refCount.Length) - 1];
        for (var i = Math.Max(0, commandLevel); i < info.refCount.Length; i++)
            if (info.refCount[i] > now)
                return i + 1;
        return 0;
    }

    public void StartBuild()
    {
        if (viewInfo)
        {
            HideInfo(true);
            return;
        }
        if (!isClickable)
        {
            MoveToUpgradeAuto();
            return;
        }
        StartBuild(buildingInfo);
    }

    /// <summary>Closes the menu, and lets the player place the new building.</summary>
    public static void StartBuild(SpecBuilding.Info info)
    {
        TFGrid.instance!.ClosePopUp(TFGrid.PopUpType.BUILDING);
        BuildingEditMode.instance!.StartBuild(info.type, info.id, false);
    }

    public void MoveToUpgradeAuto()
    {
        if (exType != SpecBuilding.exType.TRN)
            UiTotalConstruct.MoveToBuilding(exType);
    }
}
