namespace Foothold.Client;

public sealed partial class DropUnitButton
{
    /// <summary>The squad that is selected for landing.</summary>
    public static DropUnitButton? activated => BattleState.Now.Selection.Squad;
    public static IReadOnlyList<DropUnitButton> clickUntList => BattleState.Now.Selection.Commanded;

    /// <summary>Deselects all squads, but not a skill.</summary>
    public static void DeactivateDropButton()
    {
        if (BattleState.Now.Selection.Skill is null)
            BattleState.Now.Selection.Clear();
    }

    /// <summary>Shows a squad of the player's deck.</summary>
    /// <param name="record">The squad's place, its kind of unit and their number: {"idx":1,"id":0,"num":18,"isAir":false}.</param>
    public void Init(Json record) => Init(UserData.instance!.MyUnitHolderNew(record));

    /// <summary>Hides both marks, as <see cref="HideMoveEffect"/> does.</summary>
    public void HideTargetEffect() => HideMoveEffect();

    /// <summary>The pictures of all weapons.</summary>
    public static string[] unitClassSprite => [.. SpecUnit.GetAllSpecs().Select(row => row.ammoId).OfType<string>().Distinct()];

    /// <summary>Returns the picture of the weapon whose name occurs in the text, or else the first one.</summary>
    public static string GetClassSprite(string text) => Array.Find(unitClassSprite, text.Contains) ?? unitClassSprite[0];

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
