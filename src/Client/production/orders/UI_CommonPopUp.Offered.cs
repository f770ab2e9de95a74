namespace Foothold.Client;

public sealed partial class UI_CommonPopUp
{
    public void ClickAca() => Init(SpecUnit.TechType.Academy);

    public void ClickFac() => Init(SpecUnit.TechType.Factory);

    /// <summary>Returns from a unit's own window to the list.</summary>
    public void HideInfo()
    {
        World.The<qz_infopopup>().OrNull()?.Close();
        World.The<UpgradePopup>().OrNull()?.Close();
    }
}
