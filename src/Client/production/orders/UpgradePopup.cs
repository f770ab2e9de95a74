namespace Foothold.Client;

/// <summary>The research of a unit's next level: its effect, its price, and the two buttons that order it.</summary>
public sealed partial class UpgradePopup : Component
{
    public static readonly Template Template = new(
        "UI New/Upgrade Popup",
        root => root.OnCanvas(Screens.Popups).Add<UpgradePopup>().Build()
    )
    {
        Sample = root => root.Require<UpgradePopup>().Init(SpecUnit.GetSpecWithId(0), null, null),
    };

    public SpecUnit.Info info = null!;
    qz_infoSetter contents = null!;
    qz_upgradeinfo orders = null!;

    void Build()
    {
        contents = qz_infoSetter.Put(this, Close, out var page);
        contents.upgradeinfo = orders = qz_upgradeinfo.Put(page.Group("Orders").Height(OrderButtons.Height), false);
        orders.Ordered += Close;
    }

    public void Init(SpecUnit.Info info, BuildingResearch? bs, UI_CommonPopUp? list)
    {
        this.info = info;
        orders.buildingscript = bs;
        orders.grandparent = list;
        Draw();
        this.Shows(Draw, "user", "building", "parts", "tech_unit");

        void Draw() => contents.SetData(info, UserData.instance!.GetUnitTechLevel(info.id), true);
    }

    public void Close() => Object.Destroy();
}
