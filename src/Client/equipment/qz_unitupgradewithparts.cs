namespace Foothold.Client;

/// <summary>What a ship is, at its level. It is improved elsewhere so far.</summary>
public sealed partial class qz_unitupgradewithparts : Component
{
    public static readonly Template ShipTemplate = new("UI/Final/UI_ShipUpgrade_1120", root => root.OnCanvas(Screens.Popups).Add<qz_unitupgradewithparts>().Build())
    {
        Sample = root => root.Need<qz_unitupgradewithparts>().SetData(SpecShip.GetSpecWithId(0)),
    };

    public static qz_unitupgradewithparts? _instance;

    public SpecShip.Info? openedDataSpecShip;
    qz_infoSetter infosetter = null!;

    void Build() => infosetter = qz_infoSetter.Put(this, Close, out _);

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    public void SetData(SpecShip.Info ship)
    {
        openedDataSpecShip = ship;
        infosetter.SetData(ship, Math.Max(1, UserData.instance!.GetMyShipLevel(ship.id, TFGrid.instance.OrNone()?.isVisit == true)), false);
    }

    public void Close() => Object.Destroy();
}
