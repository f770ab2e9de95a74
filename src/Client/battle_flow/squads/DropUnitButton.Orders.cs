namespace Foothold.Client;

/// <summary>Calling, choosing and leading a squad.</summary>
public sealed partial class DropUnitButton
{
    const double MarkSeconds = 3;
    const string Retreating = "전군 퇴각중입니다.";

    /// <summary>The last order: whom to attack, or where to go.</summary>
    public SceneObject? targetHit;
    public Vector3 flareVector;
    public bool isFlare;
    SceneObject? moveEffect;
    SceneObject? targetEffect;

    /// <summary>Its key was pressed.</summary>
    public void ActivateDropButton()
    {
        if (!MayAct())
            return;
        UI_MenuSkill.DeactivateSkillButton();
        DeactivateDropButton();
        if (!droped)
            Call();
        else
        {
            TFGrid.SetAreaVisible(false, false);
            if (!allDead)
                Choose();
        }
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

    void Call()
    {
        BounceOn();
        activated = this;
        ShowAs(Duty.Called);
        var (icon, hint) =
            btnType == BtnType.air ? ("parachute", "ui_battle_hint_jump")
            : TFGrid.instance!.isOcean ? ("boat", "ui_battle_hint_land")
            : ("flag", "ui_battle_hint_march");
        UI_VillageMenu.ShowHint(icon, Lang.Get(hint));
        VillageCamera.instance!.pickMode = VillageCamera.BattlePickMode.DropActivated;
        TFGrid.SetAreaVisible(btnType == BtnType.air, btnType == BtnType.land);
    }

    void Choose()
    {
        clickUntList.Clear();
        ClickListAdd();
        VillageCamera.instance!.pickMode = VillageCamera.BattlePickMode.GroupMove;
        foreach (var unit in controlUnits)
            unit.ShowHideMark(true);
        if (controlUnits.Count > 0)
        {
            // Asked for twice, it shows where they are
            if (prevDropBtn == this)
                VillageCamera.instance.FocusOn(controlUnits[0].Object.Position);
            prevDropBtn = this;
        }
        SetStatButton(3);
    }

    public void ClickListAdd() => clickUntList.Add(this);

    public static void DeactivateDropButton()
    {
        Dismiss();
        foreach (var squad in clickUntList)
        {
            if (squad.allDead)
                continue;
            squad.SetStatButton(1);
            foreach (var unit in squad.controlUnits)
                unit.ShowHideMark(false);
        }
        clickUntList.Clear();
    }

    /// <summary>The squad that was called waits on.</summary>
    static void Dismiss()
    {
        var called = activated.OrNone();
        activated = null;
        UI_VillageMenu.ShowHint("", "");
        if (called is null)
            return;
        called.BounceOff();
        if (!called.droped)
            called.SetStatButton(0);
    }

    /// <summary>Who taps the field with nothing in his hand gets the next squad that waits, those by boat before those by air.</summary>
    public static void CallNext() =>
        (
            allUnitList.Find(squad => !squad.droped && squad.btnType == BtnType.land) ?? allUnitList.Find(squad => !squad.droped)
        )?.ActivateDropButton();

    /// <summary>Whatever waits for the next tap, a squad or a skill, waits no longer. False when there was nothing.</summary>
    public static bool PutDown()
    {
        if (activated.OrNone() is null && UI_MenuSkill.instance.OrNone() is not { activateSkillId: >= 0 })
            return false;
        UI_MenuSkill.DeactivateSkillButton();
        DeactivateDropButton();
        TFGrid.SetAreaVisible(false, false);
        VillageCamera.instance!.pickMode = VillageCamera.BattlePickMode.NONE;
        return true;
    }

    /// <summary>All who are ashore listen to the next order.</summary>
    public static void ActivateAllControl()
    {
        if (!dropedUnitList.Exists(squad => !squad.allDead))
        {
            if (activated.OrNone() is null)
                CallNext();
            return;
        }
        UI_MenuSkill.DeactivateSkillButton();
        Dismiss();
        VillageCamera.instance!.pickMode = VillageCamera.BattlePickMode.GroupMove;
        foreach (var squad in dropedUnitList)
        {
            if (squad.allDead || clickUntList.Contains(squad))
                continue;
            squad.ClickListAdd();
            squad.SetStatButton(3);
            foreach (var unit in squad.controlUnits)
                unit.ShowHideMark(true);
        }
        prevDropBtn = null;
        TFGrid.SetAreaVisible(false, false);
    }

    /// <summary>It was sent. The key stays, and leads it from now on.</summary>
    public void DestroyButton()
    {
        droped = true;
        SetStatButton(1);
        dropedUnitList.Add(this);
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

    /// <summary>One of them is ashore. True when the squad is chosen just now.</summary>
    public bool SetControlUnits(UnitBattle unit)
    {
        controlUnits.Add(unit);
        return clickUntList.Contains(this);
    }

    /// <summary>One more has landed, or never will. Only with the last one nobody of them is to come.</summary>
    public void CountLanded()
    {
        landed++;
        if (IsComing)
            return;
        if (controlUnits.Count == 0)
            Lose();
    }

    public void UnitDeadSet(UnitBattle unit)
    {
        controlUnits.Remove(unit);
        ShowAs(duty);
        if (controlUnits.Count == 0 && !IsComing)
            Lose();
    }

    void Lose()
    {
        clickUntList.RemoveAll(squad => squad == this);
        if (clickUntList.Count == 0 && VillageCamera.instance!.pickMode == VillageCamera.BattlePickMode.GroupMove)
            VillageCamera.instance.pickMode = VillageCamera.BattlePickMode.NONE;
        SetStatButton(2);
        allDead = true;
    }

    public void ViewMoveEffect(Vector3 point) => Mark(ref moveEffect, "FX/fx_unitdrouppoint_01", point);

    /// <param name="size">Of the ring around it, in cells from its middle.</param>
    public void ViewTargetEffect(Vector3 point, float size = 1)
    {
        Mark(ref targetEffect, "FX/Mark_Environment/fx_Skill13ToLand_05_Building", point);
        if (targetEffect.Exists())
            targetEffect.LocalScale = new(size);
    }

    void Mark(ref SceneObject? mark, string path, Vector3 place)
    {
        HideMoveEffect();
        if (!mark.Exists())
            mark = qz_bundlemanager.GetSafePrefab(path)?.Make(UnitBattle.unitContainner);
        if (!mark.Exists())
            return;
        mark.Position = place;
        mark.Restart();
        CancelCall(HideMoveEffect);
        CallAfter(MarkSeconds, HideMoveEffect);
    }

    public void HideMoveEffect()
    {
        if (moveEffect.Exists())
            moveEffect.Active = false;
        if (targetEffect.Exists())
            targetEffect.Active = false;
    }
}
