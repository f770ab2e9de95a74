namespace Foothold.Client;

/// <summary>What touches mean for a building.</summary>
public sealed partial class Building
{
    const float Pop = 1.1f;
    const float Pulse = 1.2f;
    const float Lift = 1.05f;
    const double LiftSeconds = 0.1;

    public static void SetIsMyBld(bool state) => villCamera!.SetIsMyVill(state);

    /// <summary>The mouse rests on it, or has left it again: whatever grows a little can be clicked.</summary>
    public void OnPoint(bool isOver)
    {
        if (!isSelected && !hasLifted && !isCreateBuilding)
            World.Tweens.Scale(Object).Stop().To(new(isOver ? Lift : 1), LiftSeconds);
    }

    public void OnPressDown(Vector2 inputPos)
    {
        if (inputEnable)
            offsetScreenPos = inputPos - cameraMain!.ToScreen(Object.Position);
    }

    public void OnClick(Vector2 inputPos)
    {
        if (isCreateBuilding || TFGrid.instance!.isVisit && specBldInfo?.ex_type is SpecBuilding.exType.RMO or SpecBuilding.exType.MIN)
            return;
        if (!inputEnable || isInstallMode)
        {
            Log.Debug("\t\t 현재 건물 설치 모드입니다. OnClick 취소.");
            return;
        }
        if (selectedBuilding == Object && Object.Exists())
        {
            villCamera!.GroundClick(Vector2.Zero);
            return;
        }
        if (isOnRemove || wifi.Exists())
            return;
        foreach (var other in bldList)
            other.Object.SetLayer(Layers.Building);
        Object.SetLayer(Layers.Selected);
        if (isMyBld)
        {
            if (
                specBldInfo?.ex_type == SpecBuilding.exType.RES
                && createResType >= 0
                && harvestable
                && Res.maxCapacity[createResType] > Res.resource[createResType]
            )
            {
                Object.SetLayer(Layers.Building);
                DoHarvest();
                return;
            }
            sObj?.PlayEffect(SoundObject.SoundType.select);
            LeaveOther();
        }
        else if (IsPlayback)
            return;
        SetSelectionState();
    }

    void LeaveOther()
    {
        if (selectedBuilding.OrNone()?.Get<Building>() is not { } other || other == this)
            return;
        if (other.hasLifted)
            other.PutDownOrSendBack();
        other.UnsetSelectionState();
    }

    /// <summary>A long press takes hold of a building: the same finger drags it on.</summary>
    public void OnPressingComplete(Vector2 inputPos)
    {
        if (!isMyBld || !inputEnable || !isMovable || isInstallMode || isOnRemove || wifi.Exists())
            return;
        LeaveOther();
        if (!isSelected)
            SetSelectionState();
    }

    public void OnPressingCancel() { }

    public void OnPressUp(Vector2 inputPos)
    {
        if (!isMyBld || !hasLifted || !isValid || isInstallMode)
            return;
        PlaceBuilding(true, false);
        if (specBldInfo!.ex_type != SpecBuilding.exType.RMO)
        {
            infoJson!["pos_x"] = Text(gridPosX);
            infoJson["pos_z"] = Text(gridPosZ);
        }
        BuildingEditMode.SaveMyVillage(infoJson);
    }

    public void OnDrag(Vector2 inputPos)
    {
        if (isMyBld)
            OnDrag(inputPos, true);
    }

    public void SetSelectionState()
    {
        SelectBottom.HideRangeCircle();
        Object.SetLayer(Layers.Selected);
        if (TFGrid.selectedBuilding.OrNone()?.Get<Building>() is { } last)
            last.ReSetTn();
        isSelected = true;
        editMode!.selectedBuilding = Object;
        ShowMenu();
        if (sprs.Count == 0)
            SetSpriteRender();
        World.Tweens.Scale(Object).From(new(Pop), 0.2, Ease.InOutQuad).Then(StartYoYoScale);
        if (!TFGrid.instance!.isVisit)
            SelectBottom.ShowGridArrow(Object, boundMin, boundMax);
        if (battle is not null && specBldInfo is not null)
        {
            battle.Init(specBldInfo, level);
            ShowRange(false);
        }
        if (selectedBuilding.OrNone() is { } other && other != Object)
            other.SetLayer(Layers.Building);
        TFGrid.selectedBuilding = selectedBuilding = Object;
    }

    void ShowRange(bool doToggle)
    {
        if (battle is null || specBldInfo is null)
            return;
        SelectBottom.ShowRangeCircle(
            Object,
            specBldInfo.atkMaxRange + (infoJson?[UICommon.BUILDING_EQUIP_KEY][SpecEquipParts.C_atkMaxRange].Float ?? 0),
            specBldInfo.atkMinRange,
            doToggle
        );
    }

    public static void ShowAttackRangeOnly(Building bld, bool doToggle) => bld.ShowRange(doToggle);

    public void UnsetSelectionState()
    {
        if (TFGrid.selectedBuilding.OrNone()?.Get<Building>() is { } last)
            last.ReSetTn();
        isSelected = false;
        // Work that ends on one building must not take the bar away from another
        if (selectedBuilding.OrNone() is { } other && other != Object)
            return;
        editMode!.selectedBuilding = null;
        HideMenu();
        SelectBottom.HideGridArrow();
        SelectBottom.HideRangeCircle();
        selectedBuilding.OrNone()?.SetLayer(Layers.Building);
        selectedBuilding = null;
    }

    public void ReSetTn()
    {
        EndYoYoScale();
        UpgradeCheck();
    }

    public void StartYoYoScale()
    {
        if (isSelected && tns.Length > 0)
            tns[0] = World.Tweens.Scale(Object).To(new(Pulse), 0.5).Repeat(Loop.YoYo);
    }

    public void EndYoYoScale()
    {
        if (tns.Length == 0)
            return;
        tns[0]?.Stop();
        // Only the pulse: it may be on its way home
        World.Tweens.Scale(Object).Stop();
        Object.LocalScale = Vector3.One;
    }

    public void EndYoYoColor()
    {
        foreach (var sprite in sprs)
        {
            World.Tweens.Stop(sprite);
            sprite.Colour = SkiaSharp.SKColors.White;
        }
        SetHpBarUI(true);
    }
}
