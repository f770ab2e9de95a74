namespace Foothold.Client;

public sealed partial class VillageMain
{
    public static ref bool battleGameOver => ref BattleState.Now.battleGameOver;

    /// <summary>The list of skills that can be upgraded, while it is open.</summary>
    public UiSkillPopUpUpgrade? upu => UI_Manager.inst.OrNull()?.popup.GetInChildren<UiSkillPopUpUpgrade>().FirstOrDefault();

    /// <summary>One squad of the army: its unit, its current number and its previous one.</summary>
    public sealed record UnitDeck(int id, int n, int np);

    public void ClickFrame() => SetDefaultFrame();
}
