namespace Foothold.Client;

/// <summary>Calling a squad, choosing it, and telling it where to go.</summary>
public sealed partial class DropUnitButton
{
    const string Retreating = "전군 퇴각중입니다.";

    // The last order: whom to attack, or where to go. Who lands late still follows it
    public SceneObject? targetHit;
    public Vector3 flareVector;
    public bool isFlare;

    /// <summary>The one that is led alone.</summary>
    static DropUnitButton? prevDropBtn => BattleCourse.Now.Hand.Led is [var alone] ? alone : null;

    /// <summary>Its key was pressed.</summary>
    public void ActivateDropButton()
    {
        if (!MayAct())
            return;
        var hand = BattleCourse.Now.Hand;
        if (!droped)
        {
            hand.Take(this);
            return;
        }
        var isAgain = prevDropBtn == this;
        hand.PutDown();
        if (allDead)
            return;
        hand.Take([this]);
        // Asked for twice, it shows where it is
        if (isAgain && controlUnits.Count > 0)
            VillageCamera.instance!.FocusOn(controlUnits[0].Object.Position);
    }

    /// <summary>Tells the player why nothing happens.</summary>
    static bool MayAct()
    {
        if (qz_pvpbattle.MustWait())
            return false;
        if (BattleCourse.Now.isRetreat)
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get(Retreating), 2);
        return !BattleCourse.Now.isRetreat;
    }

    /// <summary>All who were sent listen to the next order. Before the first boat this key calls a squad.</summary>
    public static void ActivateAllControl()
    {
        var hand = BattleCourse.Now.Hand;
        var sent = dropedUnitList.FindAll(squad => !squad.allDead);
        if (sent.Count > 0)
            hand.Take(sent);
        else if (hand.Squad is null)
            CallNext();
    }

    /// <summary>Who taps the field with an empty hand gets the next squad that waits, those by boat before those by air.</summary>
    public static void CallNext()
    {
        var waiting = allUnitList.FindAll(squad => !squad.droped);
        var next = waiting.Find(squad => squad.btnType == BtnType.land) ?? waiting.FirstOrDefault();
        next?.ActivateDropButton();
    }

    /// <summary>Attack this one, or go there.</summary>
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

    /// <summary>Nobody leads it any more: who lands from now on decides for himself.</summary>
    public void EndOrder()
    {
        isFlare = false;
        targetHit = null;
        ShowLed(false);
    }

    public void ShowLed(bool isLed)
    {
        Show();
        foreach (var unit in controlUnits)
            unit.ShowHideMark(isLed);
    }
}
