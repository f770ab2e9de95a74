namespace Foothold.Client;

/// <summary>How squads are selected, and how they get their orders.</summary>
public sealed partial class DropUnitButton
{
    const string Retreating = "전군 퇴각중입니다.";

    // The squad's last order: what to attack, or where to go. Soldiers who land later follow it as well
    public SceneObject? targetHit;
    public Vector3 flareVector;
    public bool isFlare;

    /// <summary>The squad on the field that is selected, if it is the only one.</summary>
    static DropUnitButton? prevDropBtn => BattleState.Now.Selection.Commanded is [var alone] ? alone : null;

    /// <summary>Selects the squad, when its button is pressed.</summary>
    public void ActivateDropButton()
    {
        if (!MayAct())
            return;
        var selection = BattleState.Now.Selection;
        if (!droped)
        {
            selection.Select(this);
            return;
        }
        // After an order, the press begins the next one, and the click that follows is aimed at the map as it is
        var isAgain = prevDropBtn == this && targetHit is null && !isFlare;
        selection.Clear();
        if (allDead)
            return;
        selection.Select([this]);
        // A second press shows where the squad is
        if (isAgain && controlUnits.Count > 0)
            VillageCamera.instance!.FocusOn(controlUnits[0].Object.Position);
    }

    /// <summary>Whether squads may act now; if not, tells the player why.</summary>
    static bool MayAct()
    {
        if (qz_pvpbattle.MustWait())
            return false;
        if (!BattleState.Now.isRetreat)
            return true;
        // The next click is meant as an order. A ship's skill selected before mustn't be cast instead
        BattleState.Now.Selection.Clear();
        UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get(Retreating), 2);
        return false;
    }

    /// <summary>
    /// Selects every squad already sent for the next order. Before the first boat, this button selects a squad to land.
    /// </summary>
    public static void ActivateAllControl()
    {
        if (!MayAct())
            return;
        var selection = BattleState.Now.Selection;
        var sent = dropedUnitList.FindAll(squad => !squad.allDead);
        if (sent.Count > 0)
            selection.Select(sent);
        else if (selection.Squad is null)
            SelectNext();
    }

    /// <summary>
    /// Selects the next waiting squad, when the player taps the field with nothing selected. Squads that come by boat go
    /// first. During a fight, the tap may have been an order for a squad that has just been lost: then paratroopers, who land anywhere,
    /// have to be selected by their button.
    /// </summary>
    public static void SelectNext()
    {
        var isFighting = dropedUnitList.Exists(squad => !squad.allDead);
        var waiting = allUnitList.FindAll(squad => !squad.droped && (squad.btnType == BtnType.land || !isFighting));
        (waiting.Find(squad => squad.btnType == BtnType.land) ?? waiting.FirstOrDefault())?.ActivateDropButton();
        // A player who is watching a fight doesn't want to look at the shore
        if (!isFighting)
            VillageCamera.instance!.ShowLandingZone();
    }

    /// <summary>Orders the squad to attack this target or, without one, to go to this place.</summary>
    public void MoveUnitGroup(Health? target, Vector3 point)
    {
        if (allDead || unitCount <= 0)
            return;
        if (target is null)
        {
            targetHit = null;
            flareVector = point;
            isFlare = true;
            ViewMoveEffect(point);
        }
        else
        {
            targetHit = target.Object;
            ViewTargetEffect(
                target.Object.Position + (target.bld?.Middle ?? Vector3.Zero),
                target.Get<BoxCollider>() is { } walls ? MathF.Max(walls.Size.X, walls.Size.Z) * 0.6f : 1
            );
        }
        foreach (var unit in controlUnits)
            unit.SetFlareTarget(target, point, float.PositiveInfinity);
    }

    /// <summary>
    /// Ends the squad's order, when it is no longer selected. Soldiers who land from now on decide for themselves.
    /// </summary>
    public void EndOrder()
    {
        isFlare = false;
        targetHit = null;
        ShowCommanded(false);
    }

    public void ShowCommanded(bool isCommanded)
    {
        Show();
        foreach (var unit in controlUnits)
            unit.ShowHideMark(isCommanded);
    }
}
