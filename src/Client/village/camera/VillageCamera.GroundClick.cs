namespace Foothold.Client;

/// <summary>Taps on the ground: at home they end a selection, in a battle they are for what the player holds in his hand.</summary>
public sealed partial class VillageCamera
{
    const float Sight = 500;
    const float UnitReach = 2;
    const float BuildingReach = 0.2f;
    readonly List<Collider> near = [];

    public void GroundClick(Vector2 screenPos)
    {
        if (isMyVill || TFGrid.instance!.isVisit)
        {
            Under(screenPos, 1u << Layers.Sprite)?.Object.Get<Bg_Evasion>()?.OnClick();
            LeaveSelection();
            return;
        }
        // Whoever is seen in a film hears nobody
        if (qz_demomanager.IsPlayback)
            return;
        var hand = BattleCourse.Now.Hand;
        switch (pickMode)
        {
            case BattlePickMode.NONE when qz_pvpbattle.IsAhead:
                if (!LookAtHouse(screenPos))
                    qz_pvpbattle.MustWait();
                break;
            case BattlePickMode.NONE when !qz_tutorialmanager.isTutorialRunning:
                DropUnitButton.CallNext();
                break;
            case BattlePickMode.DropActivated:
                Drop(screenPos);
                break;
            case BattlePickMode.SkillActivated when ScreenHitGround(screenPos) is { } place:
                UI_MenuSkill.instance!.UseSkill(screenPos, place, hand.Skill!.skillSpecId);
                break;
            case BattlePickMode.GroupMove when ScreenHitGround(screenPos) is { } goal:
                SoundMng.inst.OrNone()?.BtnSound(SoundMng.BtnSoundType.Choose);
                var foe = FoeNear(goal);
                foreach (var squad in hand.Led)
                    squad.MoveUnitGroup(foe, goal);
                break;
        }
    }

    Hit? Under(Vector2 screenPos, uint layers) => World.Space.Ray(villViewCamera.RayFrom(screenPos), Sight, layers);

    void LeaveSelection()
    {
        if (isInstallMode || Building.selectedBuilding.OrNone()?.Get<Building>() is not { } selected)
            return;
        if (selected.hasLifted)
            selected.PutDownOrSendBack();
        selected.UnsetSelectionState();
    }

    void Drop(Vector2 screenPos)
    {
        if (LookAtHouse(screenPos))
            return;
        if (Under(screenPos, layerLanding) is { } landing)
        {
            VillageUnitStats.DropUnit(landing.Place);
            return;
        }
        SoundMng.inst.OrNone()?.BtnSound(SoundMng.BtnSoundType.Warn);
        UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_toast_deploy_wrong_area"), 2);
    }

    /// <summary>Until the first squad is on its way, houses show how far they shoot. False when none was tapped.</summary>
    bool LookAtHouse(Vector2 screenPos)
    {
        if (
            qz_pvpbattle.isOnCommunitation
            || BattleCourse.Now.hasDispatchedUnit
            || Under(screenPos, 1u << Layers.Building)?.Object.Get<Building>() is not { } house
            || house.specBldInfo!.ex_type == SpecBuilding.exType.RMO
        )
            return false;
        // Once a raid has begun it is too late to look around
        if (BattleCourse.Now.isCurrentBattleStarted)
            return true;
        visitSelectedBuiding = house;
        if (house.specBldInfo!.attackable)
            Building.ShowAttackRangeOnly(house, true);
        else
            SelectBottom.HideRangeCircle();
        return true;
    }

    /// <summary>Whom a tap there means: the nearest guard, or else a house or a mine that is seen.</summary>
    public Health? FoeNear(Vector3 place) => Nearest(place, Layers.Unit, UnitReach) ?? Nearest(place, Layers.Building, BuildingReach);

    Health? Nearest(Vector3 place, int layer, float reach) =>
        World
            .Space.InSphere(place, reach, 1u << layer, near)
            .Select(collider => collider.Object.Get<Health>())
            .OfType<Health>()
            .Where(one => one.IsAimOf(Health.Team.A))
            .MinBy(one => Vector3.DistanceSquared(one.Object.Position, place));
}
