namespace Foothold.Client;

public sealed partial class VillageMain
{
    /// <summary>The list of the skills that can be raised, while it is open.</summary>
    public UiSkillPopUpUpgrade? upu => UI_Manager.inst.OrNone()?.popup.GetInChildren<UiSkillPopUpUpgrade>().FirstOrDefault();

    /// <summary>One squad of the army: what it is, how many there are, and how many there were.</summary>
    public sealed record UnitDeck(int id, int n, int np);

    public void ClickFrame() => SetDefaultFrame();
}
