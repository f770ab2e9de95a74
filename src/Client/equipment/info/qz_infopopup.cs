namespace Foothold.Client;

/// <summary>
/// All about a building: its picture, its values, what it is strong against, and its equipment. Of a unit, only the values are
/// shown.
/// </summary>
public sealed partial class qz_infopopup : Component, ILeavable
{
    public static readonly Template Template = new("UI_2/PopupInfo_tr", root => root.OnCanvas(Screens.Popups).Add<qz_infopopup>().Build())
    {
        Sample = root => root.Require<qz_infopopup>().Init(SpecBuilding.GetSpec(SpecBuilding.exType.DFB)!, 3, -1),
    };

    /// <summary>The number of rows for values. Rows that stay free show what higher levels unlock.</summary>
    const int Rows = 8;

    /// <summary>The number of unlocks that fit side by side.</summary>
    const int TilesPerRow = 5;

    const float ValuesTop = 300;
    const float ValuesHeight = 580;
    const float RowHeight = 66;
    const float HeadingHeight = 66;
    const float Gap = 15;
    const float MedalSize = 84;

    public qz_infoSetter infosetter = null!;

    /// <summary>The number of the building shown; below zero for anything else.</summary>
    public int uniqueId = -1;
    SpecBuilding.Info binfo = null!;
    InfoWindow window = null!;
    DamageModifiers leverage = null!;
    EquipSlots slots = null!;
    SceneObject kit = null!;
    SceneObject unlocks = null!;

    /// <summary>Shown in place of the unlocks at the highest level.</summary>
    Row maxLevelReached = null!;
    SceneObject tiles = null!;
    int curBldLevel;

    void Build()
    {
        window = new(this, Close, ArmySurfaces.Beach(), (0, 189, 510));
        leverage = DamageModifiers.Put(window);
        var values = window.Side.Group("Values");
        infosetter = qz_infoSetter.Put(window, values, ValuesTop, Rows);
        var equipment = window.Side.Group("Kit");
        kit = equipment.Object;
        slots = EquipSlots.Put(equipment, values);
        slots.Changed += Refresh;
        slots.Changed += Building.ShowRangeOfSelected;
        var next = values.Column(12, name: "Unlocks");
        unlocks = next.Object;
        next.Heading(Lang.Get("ui_info_unlocks"));
        tiles = next.Grid(0, qz_upgradeaddeditem.Height, Gap, columns: TilesPerRow).Object;
        unlocks.Active = false;
        maxLevelReached = values.Row(18, along: Align.Center, name: "MaxLevel");
        maxLevelReached.Picture("medal", MedalSize);
        maxLevelReached.Text(Lang.Get("ui_max_level"), Theme.OnPaper(Theme.Heading, Weight.Heavy));
        maxLevelReached.Object.Active = false;
        this.Shows(ShowNewLevel, "building");
    }

    /// <summary>Where the values begin: below the equipment, if there is any.</summary>
    float Top => kit.Active ? ValuesTop : 0;

    public void Init(SpecUnit.Info info, int curUnitLevel)
    {
        ShowValuesOnly(info.nation!);
        leverage.Show(UnitFact.Against(info, VillageUnitStats.GetUnitEquipStat(info.id, true)));
        // Units that haven't been learned yet are shown at level 1
        infosetter.SetData(info, Math.Max(1, curUnitLevel), false);
        if (curUnitLevel < 1)
            infosetter.SetText(qz_infoSetter.LevelOf(curUnitLevel));
    }

    /// <summary>Hides everything about equipment, which units and ships have in other windows.</summary>
    void ShowValuesOnly(string nation)
    {
        window.ShowNation(nation == "U");
        kit.Active = false;
        leverage.Show();
        infosetter.infoParent.Require<Box>().Fill();
        infosetter.MaxInColumn = 2 * Rows;
    }

    /// <param name="uniqueId">Below zero, the window shows something that the selected building could be converted to.</param>
    public void Init(SpecBuilding.Info info, int curBldLevel, int uniqueId)
    {
        if (uniqueId < 0)
            uniqueId = Building.selectedBuilding.OrNull()?.Get<Building>()?.uniqueId ?? -1;
        this.uniqueId = uniqueId;
        binfo = info;
        this.curBldLevel = curBldLevel;
        window.ShowNation(FieldScene.Side == "U");
        var wearer = new BuildingWearer(info, uniqueId);
        slots.Init(wearer);
        kit.Active = wearer.NeedsSlots;
        infosetter.infoParent.Require<Box>().AtTop(Top, RowHeight * Rows);
        Refresh();
    }

    /// <summary>Shows the building's new level, if it was upgraded in the meantime.</summary>
    void ShowNewLevel()
    {
        if (
            !TFGrid.IsVisiting
            && uniqueId >= 0
            && UserData.instance!.GetBuildingByIdx(uniqueId) is { } record
            && record.BuildingType == binfo.id
            && record.Level > curBldLevel
        )
            Init(binfo, record.Level, uniqueId);
    }

    void Refresh()
    {
        // During a visit, the record is that of the neighbour's building
        var record =
            UserData.instance!.GetBuildingIndexData(uniqueId, VillageMain.instance.OrNull()?.isMyVillage != false) ?? Json.NewObject();
        infosetter.SetData(binfo, curBldLevel, false, record);
        UpdateLeverageInfo(record);
        ShowUnlocks();
    }

    void ShowUnlocks()
    {
        var rows = infosetter.infoParent.Children.Count;
        var columns = infosetter.infoParent.Require<Grid>().Columns;
        var used = (rows + columns - 1) / columns * RowHeight;
        var lines = (int)((ValuesHeight + ValuesTop - Top - used - HeadingHeight + Gap) / (qz_upgradeaddeditem.Height + Gap));
        unlocks.Require<Box>().AtTop(Top + used + 24, ValuesHeight + ValuesTop - Top - used);
        unlocks.Active = Unlocks.Show(
            TFGrid.instance.OrNull() is { isVisit: true }
                ? []
                : Unlocks.AboveLevel(binfo, curBldLevel).Take(Math.Max(0, lines) * TilesPerRow),
            tiles
        );
        maxLevelReached.AtTop(Top + used + 24, MedalSize).Object.Active = binfo.levelLimit > 1 && curBldLevel >= binfo.levelLimit;
    }

    /// <summary>Shows which targets the building is strong against.</summary>
    public void UpdateLeverageInfo(Json record) =>
        leverage.ShowShares([
            .. BuildingFact.Strengths(binfo, record[UICommon.BUILDING_EQUIP_KEY]).Select(strength => strength > 100 ? strength : 0),
        ]);

    /// <summary>The back button closes the equipment list before the window.</summary>
    public void Leave()
    {
        if (slots.IsOpen)
            slots.CloseEquipPartsList();
        else
            Close();
    }

    public void Close() => Object.Destroy();
}
