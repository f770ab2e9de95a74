namespace Foothold.Client;

public sealed partial class VillageUnitStats
{
    /// <summary>Brings the squad of the chosen row to a place at once, and chooses the next one. The server hears nothing of it.</summary>
    public static void DropUnit(Vector3 worldPos, bool flag)
    {
        if (UI_ButtonDropUnit.activated.OrNone() is not { } row)
            return;
        var falls = row.holder.isAirdrop || TFGrid.forceAirDrop;
        if ((falls ? TFGrid.prefabParachute : TFGrid.prefabLanding)?.Make<UnitCreate>(UnitBattle.unitContainner) is { } carrier)
        {
            carrier.unitHolder = row.holder;
            carrier.dropPosi = worldPos;
            carrier.Object.Position = worldPos;
            if (falls)
                carrier.ComeDown();
            else
                carrier.OpenCraft();
        }
        var rows = row.Object.Parent!.Children.Select(one => one.Get<UI_ButtonDropUnit>()).OfType<UI_ButtonDropUnit>().ToList();
        var at = rows.IndexOf(row);
        UI_ButtonDropUnit.DeactivateDropButton();
        row.DestroyButton();
        if (rows.Count > 1)
        {
            rows[at + 1 < rows.Count ? at + 1 : at - 1].ActivateDropButton();
            return;
        }
        VillageCamera.instance!.pickMode = VillageCamera.BattlePickMode.NONE;
        TFGrid.SetAreaVisible(false, false);
    }
}
