namespace Foothold.Client;

public sealed partial class VillageMain
{
    /// <summary>The list of the skills that can be raised, while it is open.</summary>
    public UiSkillPopUpUpgrade? upu => UI_Manager.inst.OrNone()?.popup.GetInChildren<UiSkillPopUpUpgrade>().FirstOrDefault();
}
