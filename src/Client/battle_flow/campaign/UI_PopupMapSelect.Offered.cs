namespace Foothold.Client;

public sealed partial class UI_PopupMapSelect
{
    /// <summary>Begins the battle on a stage that a scene has loaded itself.</summary>
    public static void OnLoadVillageComplete() => StageBattle.OnLoadVillageComplete(null);
}
