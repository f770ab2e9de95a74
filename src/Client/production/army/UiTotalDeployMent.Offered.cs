namespace Foothold.Client;

public sealed partial class UiTotalDeployMent
{
    const int IconsPerPicture = 30;

    /// <summary>Packs the icons of many units side by side.</summary>
    public static void SetTexturePack(IEnumerable<SpecUnit.Info> units, string atlasName) =>
        pell.TexturePack.Set(atlasName, units.Select(unit => unit.icon!), IconsPerPicture);

    /// <summary>Shows all berths without their ships, until the fleet is shown again.</summary>
    public void ReSetShipDeck()
    {
        for (var berth = 0; berth < SpecShip.dockCount; berth++)
            ShowBerth(berth, -1);
    }

    public int GetEnergyList(int index) => energyList.GetValueOrDefault(index)?.e ?? 0;
}
