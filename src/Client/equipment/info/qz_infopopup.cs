namespace Foothold.Client;

/// <summary>What a building is: its picture, its values, whom it hurts more than others, and what it wears.</summary>
public sealed partial class qz_infopopup : Component, ILeavable
{
    public static readonly Template Template = new("UI_2/PopupInfo_tr", root => root.OnCanvas(Screens.Popups).Add<qz_infopopup>().Build())
    {
        Sample = root => root.Need<qz_infopopup>().Init(SpecBuilding.GetSpec(SpecBuilding.exType.DFB)!, 3, -1),
    };

    /// <summary>Values have room for so many lines. What they leave belongs to that which higher levels open.</summary>
    const int Rows = 8;

    /// <summary>So many things that higher levels open lie side by side.</summary>
    const int Tiles = 5;

    const float Top = 300;
    const float High = 580;
    const float Line = 66;
    const float Heading = 66;
    const float Gap = 15;

    public qz_infoSetter infosetter = null!;

    /// <summary>The building that is shown; below zero it isn't one.</summary>
    public int uniqueId = -1;
    SpecBuilding.Info binfo = null!;
    InfoWindow window = null!;
    Leverage leverage = null!;
    EquipSlots slots = null!;
    SceneObject kit = null!;
    SceneObject opens = null!;
    SceneObject tiles = null!;
    int curBldLevel;

    void Build()
    {
        window = new(this, Close, ArmySurfaces.Beach(), (0, 189, 510));
        leverage = Leverage.Put(window);
        var values = window.Side.Group("Values");
        infosetter = qz_infoSetter.Put(window, values, Top, Rows);
        var equipment = window.Side.Group("Kit");
        kit = equipment.Object;
        slots = EquipSlots.Put(equipment, values);
        slots.Changed += Refresh;
        var next = values.Column(12, name: "Unlocks");
        opens = next.Object;
        next.Heading(Lang.Get("ui_info_unlocks"));
        tiles = next.Grid(0, qz_upgradeaddeditem.High, Gap, columns: Tiles).Object;
        opens.Active = false;
    }

    public void Init(SpecUnit.Info info, int curUnitLevel)
    {
        ShowAlone(info.nation!);
        leverage.Show(UnitFact.Against(info, VillageUnitStats.GetUnitEquipStat(info.id, true)));
        // Who isn't learned yet is shown at his first level
        infosetter.SetData(info, Math.Max(1, curUnitLevel), false);
        if (curUnitLevel < 1)
            infosetter.Say(qz_infoSetter.LevelOf(curUnitLevel));
    }

    /// <summary>Units and ships wear their equipment in windows of their own.</summary>
    void ShowAlone(string nation)
    {
        window.ShowNation(nation == "U");
        kit.Active = false;
        leverage.Show();
        infosetter.infoParent.Need<Box>().Fill();
        infosetter.MostInColumn = 2 * Rows;
    }

    /// <param name="uniqueId">Below zero it is the selected building, which could become what the window shows.</param>
    public void Init(SpecBuilding.Info info, int curBldLevel, int uniqueId)
    {
        if (uniqueId < 0)
            uniqueId = Building.selectedBuilding.OrNone()?.Get<Building>()?.uniqueId ?? -1;
        this.uniqueId = uniqueId;
        binfo = info;
        this.curBldLevel = curBldLevel;
        window.ShowNation(FieldScene.Side == "U");
        slots.Init(new BuildingWearer(info, uniqueId));
        Refresh();
    }

    protected override void OnCreated() => UserData.Merged += Follow;

    protected override void OnDestroyed() => UserData.Merged -= Follow;

    /// <summary>The building may have got its next level meanwhile.</summary>
    void Follow(IReadOnlySet<string> changes)
    {
        if (
            !TFGrid.IsVisiting
            && uniqueId >= 0
            && UserData.instance!.GetBuildingByIdx(uniqueId) is { } record
            && record["spec_bld_id"].Int == binfo.id
            && record["lv"].Int > curBldLevel
        )
            Init(binfo, record["lv"].Int, uniqueId);
    }

    void Refresh()
    {
        // On a visit it is the neighbour's
        var record =
            UserData.instance!.GetBuildingIndexData(uniqueId, VillageMain.instance.OrNone()?.isMyVillage != false) ?? Json.NewObject();
        infosetter.SetData(binfo, curBldLevel, false, record);
        UpdateLeverageInfo(record);
        ShowUnlocks();
    }

    void ShowUnlocks()
    {
        var used = infosetter.infoParent.Children.Count * Line;
        var lines = (int)((High - used - Heading + Gap) / (qz_upgradeaddeditem.High + Gap));
        opens.Need<Box>().AtTop(Top + used + 24, High - used);
        opens.Active = Unlocks.Show(
            TFGrid.instance.OrNone() is { isVisit: true } ? [] : Unlocks.Above(binfo, curBldLevel).Take(Math.Max(0, lines) * Tiles),
            tiles
        );
    }

    /// <summary>Whom it hurts more than others.</summary>
    public void UpdateLeverageInfo(Json record) =>
        leverage.Show([
            .. BuildingFact.Strengths(binfo, record[UICommon.BUILDING_EQUIP_KEY]).Select(strength => strength > 100 ? strength : 0),
        ]);

    /// <summary>The back key closes the list of equipment before the window.</summary>
    public void Leave()
    {
        if (slots.IsOpen)
            slots.CloseEquipPartsList();
        else
            Close();
    }

    public void Close() => Object.Destroy();
}
