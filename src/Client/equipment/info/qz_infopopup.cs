namespace Foothold.Client;

/// <summary>What something is.</summary>
public sealed partial class qz_infopopup : Component
{
    public const int MAX_EQUIP_PARTS_SLOT = Fitting.Slots, MAX_EQUIP_GRADE = Fitting.HighestGrade;

    public static readonly Template Template = new("UI_2/PopupInfo_tr", root => root.OnCanvas(Screens.Popups).Add<qz_infopopup>().Build())
    {
        Sample = root => root.Need<qz_infopopup>().Init(SpecBuilding.GetSpec(SpecBuilding.exType.DFB)!, 3, -1),
    };

    const int Enemies = 3;

    public qz_infoSetter infosetter = null!;
    public int uniqueId;
    readonly SceneObject[] m_leverageRootObj = new SceneObject[Enemies];
    readonly Label[] m_leverageValueText = new Label[Enemies];
    SpecBuilding.Info binfo = null!;

    void Build()
    {
        infosetter = qz_infoSetter.Put(this, Close, out var page);
        var line = page.Row(18, name: "Strengths");
        for (var i = 0; i < Enemies; i++)
        {
            var well = line.Well(name: "Strength").High(66).Growing();
            well.Object.Add<Row>(row => (row.Spacing, row.Padding, row.Along) = (12, new(15, 0), Align.Center));
            well.Picture(BuildingFact.Enemies[i].Icon);
            m_leverageValueText[i] = well.Text("", Look.OnPaper(Look.Strong, Weight.Heavy).In(Look.Good));
            well.Text(Lang.Get(BuildingFact.Enemies[i].Words), Look.OnPaper(Look.Body));
            m_leverageRootObj[i] = well.Object;
        }
    }

    public void Init(SpecBuilding.Info info, int curBldLevel, int uniqueId)
    {
        (this.uniqueId, binfo) = (uniqueId, info);
        var record = RecordOf(uniqueId);
        infosetter.SetData(info, curBldLevel, false, record);
        UpdateLeverageInfo(record);
    }

    /// <summary>Below zero it is the selected building, which could become what the window shows. On a visit it is the neighbour's.</summary>
    static Json RecordOf(int uniqueId)
    {
        if (uniqueId < 0) uniqueId = Building.selectedBuilding.OrNone()?.Get<Building>()?.uniqueId ?? -1;
        return UserData.instance!.GetBuildingIndexData(uniqueId, VillageMain.instance.OrNone()?.isMyVillage != false) ?? Json.NewObject();
    }

    /// <summary>Whom it hurts more than others.</summary>
    public void UpdateLeverageInfo(Json record)
    {
        var strengths = BuildingFact.Strengths(binfo, record[UICommon.BUILDING_EQUIP_KEY]);
        for (var i = 0; i < Enemies; i++) (m_leverageRootObj[i].Active, m_leverageValueText[i].Text) = (strengths[i] > 100, $"+{strengths[i]}%");
        m_leverageRootObj[0].Parent!.Active = m_leverageRootObj.Any(enemy => enemy.Active);
    }

    public void Close() => Object.Destroy();
}
