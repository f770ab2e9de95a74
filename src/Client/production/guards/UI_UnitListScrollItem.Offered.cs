namespace Foothold.Client;

public sealed partial class UI_UnitListScrollItem
{
    public SpecUnit.TechType techType => thisunit!.techType;
    public int tech_group => thisunit!.tech_group;
    public string country => thisunit!.nation!;

    /// <summary>
    /// Whether the unit's next level can be researched, if the player has or buys what it costs. False while it is being researched.
    /// </summary>
    public bool isResearchable =>
        parent is UI_CommonPopUp list
        && WorkProgress.Of(ActState.Research, unitSpecId) is null
        && UiFactoryLayer.StateOf(thisunit!, list.techBuildingLevel, out _)
            is UiFactoryLayer.State.Ready
                or UiFactoryLayer.State.MissingParts;
}
