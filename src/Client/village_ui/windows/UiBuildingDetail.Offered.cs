namespace Foothold.Client;

public sealed partial class UiBuildingDetail
{
    /// <summary>Leaves only the building's picture and name on the card, without its prices or what is missing.</summary>
    public void DetailReset() => card.Show(new(PictureNames.Portrait(buildingInfo, 1), Lang.Get(buildingInfo.name), [], "", ""));
}
