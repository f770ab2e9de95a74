namespace Foothold.Client;

/// <summary>What something is.</summary>
public sealed partial class qz_infopopup : Component
{
    public const int MAX_EQUIP_PARTS_SLOT = 3, MAX_EQUIP_GRADE = 4;

    public static readonly Template Template = new("UI_2/PopupInfo_tr", root => root.OnCanvas(Screens.Popups).Add<qz_infopopup>().Build())
    {
        Sample = root => root.Need<qz_infopopup>().Init(SpecBuilding.GetSpec(SpecBuilding.exType.DFB)!, 1, -1),
    };

    public qz_infoSetter infosetter = null!;
    public int uniqueId;

    void Build()
    {
        infosetter = qz_infoSetter.Put(this, Close, 402, out var page);
        var words = page.Well().AtBottom(0, 126);
        infosetter.description = words.Text("", Look.OnPaper(Look.Strong), wrap: Wrap.Words).Fill(24, 12, 24, 12);
    }

    public void Init(SpecBuilding.Info info, int curBldLevel, int uniqueId)
    {
        this.uniqueId = uniqueId;
        infosetter.SetData(info, curBldLevel, false, UserData.instance!.GetBuildingByIdx(uniqueId) ?? Json.NewObject());
    }

    public void Close() => Object.Destroy();
}
