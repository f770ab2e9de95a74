namespace Foothold.Client;

public sealed partial class qz_unitupgradewithparts
{
    /// <summary>Parts of the window that visitors don't see.</summary>
    public SceneObject[] visitEnable = [];
    InfoWindow window = null!;

    /// <summary>The equipment that every soldier of this kind wears.</summary>
    EquipSlots? slots;

    void BuildUnit()
    {
        window = new(this, Close, ArmySurfaces.Beach(), (-150, 255, 270), (150, 255, 270), (0, 243, 408));
        window.Close.Taught("UPGRADE_UNIT_CLOSE_WITH_TOTAL");
        leverage = DamageModifiers.Put(window);
        var values = window.Side.Group("Values");
        BuildStats(values, 300, rows: 4, columns: 2);
        upgradeCost = BuildLevel(values, 591, 636, "UNIT").Cost("gold", "", buy: ProceedUpgrade).Sized(270, 96);
        slots = EquipSlots.Put(window.Side, values);
        slots.Refusal = () => UserData.instance!.GetUnitTechLevel(openedDataSpec!.id) > 0 ? "" : Lang.Get("ui_msg_equip_error_nonunlock");
        slots.Changed += RefreshData;
    }

    void BuildShip()
    {
        window = new(this, Close, ArmySurfaces.Harbour(), (0, 96, 600));
        var values = window.Side.Group("Values");
        BuildStats(values, 378, rows: 1, columns: 1);
        BuildLevel(values, 327, 471, "SHIP");
        specificdata = Object.Add<qz_shipspecificdata>();
        specificdata.Build(window.Signs("Energy"), window.Side, values, next, ProceedUpgrade);
    }
}
