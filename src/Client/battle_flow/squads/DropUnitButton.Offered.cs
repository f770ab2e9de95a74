namespace Foothold.Client;

public sealed partial class DropUnitButton
{
    /// <summary>The squad that is selected for landing.</summary>
    public static DropUnitButton? activated => BattleState.Now.Selection.Squad;
    public static IReadOnlyList<DropUnitButton> clickUntList => BattleState.Now.Selection.Commanded;

    public static void DeactivateDropButton() => BattleState.Now.Selection.Clear();

    public void ClickListAdd() => BattleState.Now.Selection.Select([this]);

    /// <summary>
    /// Shows the squad as ready (0), sent (1), lost (2) or selected (3), until the button is next redrawn. 1 also ends its order.
    /// </summary>
    public void SetStatButton(int type)
    {
        if (type == 1)
            EndOrder();
        SquadState[] duties = [SquadState.Ready, SquadState.Fighting, SquadState.Lost, SquadState.Commanded];
        Show(duties[type]);
    }
}
