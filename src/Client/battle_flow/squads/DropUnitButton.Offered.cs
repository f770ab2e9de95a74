namespace Foothold.Client;

public sealed partial class DropUnitButton
{
    /// <summary>The selected squad, and those being led.</summary>
    public static DropUnitButton? activated => BattleState.Now.Selection.Squad;
    public static IReadOnlyList<DropUnitButton> clickUntList => BattleState.Now.Selection.Led;

    public static void DeactivateDropButton() => BattleState.Now.Selection.Clear();

    public void ClickListAdd() => BattleState.Now.Selection.Select([this]);

    /// <summary>Shows it as 0 ready, 1 sent, 2 lost or 3 selected, until it is next redrawn.</summary>
    public void SetStatButton(int type)
    {
        SquadState[] duties = [SquadState.Ready, SquadState.Fighting, SquadState.Lost, SquadState.Led];
        Show(duties[type]);
    }
}
