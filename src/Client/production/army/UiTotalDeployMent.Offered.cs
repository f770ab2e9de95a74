namespace Foothold.Client;

public sealed partial class UiTotalDeployMent
{
    const int IconsPerPicture = 30;

    /// <summary>Packs the icons of many units side by side.</summary>
    public static void SetTexturePack(IEnumerable<SpecUnit.Info> units, string atlasName) =>
        pell.TexturePack.Set(atlasName, units.Select(unit => unit.icon!), IconsPerPicture);

    public int GetEnergyList(int index) => energyList.GetValueOrDefault(index)?.e ?? 0;
}
