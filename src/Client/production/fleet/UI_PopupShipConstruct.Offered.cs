namespace Foothold.Client;

public sealed partial class UI_PopupShipConstruct
{
    public void InitAir(Building yard) => InitBuilding(yard);

    /// <summary>Returns from a ship's own window to the list.</summary>
    public static void BackToMain() => qz_unitupgradewithparts._instance.OrNull()?.Back();
}
