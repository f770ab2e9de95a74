namespace Foothold.Client;

/// <summary>Reacts to touches on a building: selects it, or picks it up.</summary>
public sealed partial class Building
{
    const float PopScale = 1.1f;
    const double PopSeconds = 0.2;
    const float PulseScale = 1.2f;
    const double PulseSeconds = 0.5;
    const float HoverScale = 1.05f;
    const double HoverSeconds = 0.1;

    public bool isSelected;

    /// <summary>When the building was last selected, or its goods collected by a click on it.</summary>
    double clickedAt = double.NegativeInfinity;

    /// <summary>Whether clicks do nothing, because there is nothing to say about a neighbour's trees and mines.</summary>
    bool IsIgnored => TFGrid.instance!.isVisit && specBldInfo?.ex_type is SpecBuilding.exType.RMO or SpecBuilding.exType.MIN;

    /// <summary>Enlarges the building a little while the mouse is over it, to show that it can be clicked.</summary>
    public void OnPoint(bool isOver)
    {
        if (!isSelected && !hasLifted && !isCreateBuilding && !IsIgnored)
            World.Tweens.Scale(Object).Stop().To(new(isOver ? HoverScale : 1), HoverSeconds);
    }

    public void OnPressDown(Vector2 inputPos)
    {
        if (inputEnable)
            offsetScreenPos = inputPos - cameraMain!.ToScreen(Object.Position);
    }

    public void OnClick(Vector2 inputPos)
    {
        if (isCreateBuilding || IsIgnored || !inputEnable || isInstallMode)
            return;
        // The second click of a double click does nothing: the first one has done what the player wants
        if (Clock.RealTime - clickedAt < Interface.DoubleClick)
            return;
        if (selectedBuilding == Object)
        {
            // Nor does a slow one take it back
            if (Clock.RealTime - clickedAt < Control.RestSeconds)
                return;
            villCamera!.GroundClick(Vector2.Zero);
            return;
        }
        if (isOnRemove || wifi.Exists())
            return;
        if (isMyBld)
        {
            if (CanCollect)
            {
                clickedAt = Clock.RealTime;
                DoHarvest();
                return;
            }
            sObj?.PlayEffect(SoundObject.SoundType.select);
        }
        else if (IsPlayback)
            return;
        DeselectOther();
        SetSelectionState();
    }

    void DeselectOther()
    {
        if (selectedBuilding.OrNull()?.Get<Building>() is { } other && other != this)
            other.UnsetSelectionState();
    }

    /// <summary>A long press picks up a building, and the same finger then drags it.</summary>
    public void OnPressingComplete(Vector2 inputPos)
    {
        if (!isMyBld || !inputEnable || !isMovable || isInstallMode || isOnRemove || isCreateBuilding || wifi.Exists())
            return;
        DeselectOther();
        if (!isSelected)
            SetSelectionState();
    }

    public void OnPressingCancel() { }

    public void OnPressUp(Vector2 inputPos)
    {
        if (!isMyBld || !hasLifted || !isValid || isInstallMode)
            return;
        PlaceBuilding(true, false);
        if (specBldInfo!.ex_type == SpecBuilding.exType.RMO)
            return;
        infoJson!.CellX = gridPosX;
        infoJson.CellZ = gridPosZ;
    }

    public void OnDrag(Vector2 inputPos)
    {
        if (isMyBld)
            OnDrag(inputPos, true);
    }

    public void SetSelectionState()
    {
        SelectBottom.HideRangeCircle();
        if (TFGrid.selectedBuilding.OrNull()?.Get<Building>() is { } last)
            last.ReSetTn();
        if (selectedBuilding.OrNull() is { } other && other != Object)
            other.SetLayer(Layers.Building);
        isSelected = true;
        clickedAt = Clock.RealTime;
        Object.SetLayer(Layers.Selected);
        selectedBuilding = Object;
        TFGrid.selectedBuilding = Object;
        editMode!.selectedBuilding = Object;
        ShowMenu();
        World.Tweens.Scale(Object).From(new(PopScale), PopSeconds, Ease.InOutQuad).Then(StartYoYoScale);
        if (isMovable)
            SelectBottom.ShowGridArrow(Object, boundMin, boundMax);
        if (battle is not null && specBldInfo is not null)
        {
            battle.Init(specBldInfo, level);
            ShowRange(false);
        }
    }

    /// <summary>Deselects the building. If the player is carrying it, it is put down first.</summary>
    public void UnsetSelectionState()
    {
        if (hasLifted)
            PutDownOrSendBack();
        if (TFGrid.selectedBuilding.OrNull()?.Get<Building>() is { } last)
            last.ReSetTn();
        isSelected = false;
        // When work ends on one building, it must not hide the buttons of another
        if (selectedBuilding.OrNull() is { } other && other != Object)
            return;
        editMode!.selectedBuilding = null;
        HideMenu();
        SelectBottom.HideGridArrow();
        SelectBottom.HideRangeCircle();
        selectedBuilding.OrNull()?.SetLayer(Layers.Building);
        selectedBuilding = null;
    }

    /// <summary>
    /// Deselects the building after an order from its windows or buttons. If the player has closed the window and selected the building
    /// again, or is carrying it, it stays selected, and only its buttons change.
    /// </summary>
    internal void LeaveAfterOrder(WWWHelper.Res answer)
    {
        if (IsDestroyed && Current is { } successor)
        {
            successor.LeaveAfterOrder(answer);
            return;
        }
        if (!isSelected)
            return;
        if (answer.IsAwaited && !hasLifted)
            UnsetSelectionState();
        else
            ShowMenu();
    }

    public static void ShowAttackRangeOnly(Building bld, bool doToggle) => bld.ShowRange(doToggle);

    /// <summary>Updates the circle around the selected building, whose equipment may have changed its range.</summary>
    internal static void ShowRangeOfSelected() => selectedBuilding.OrNull()?.Get<Building>()?.ShowRange(false);

    void ShowRange(bool doToggle)
    {
        if (battle is null || specBldInfo is null)
            return;
        var kind = Kind;
        // An armed command centre may be on its way back to an unarmed one
        if (!kind.attackable)
        {
            SelectBottom.HideRangeCircle();
            return;
        }
        var further = infoJson?[UICommon.BUILDING_EQUIP_KEY][SpecEquipParts.C_atkMaxRange].Float ?? 0;
        SelectBottom.ShowRangeCircle(Object, kind.atkMaxRange + further, kind.atkMinRange, doToggle);
    }

    public void ReSetTn()
    {
        EndYoYoScale();
        UpgradeCheck();
    }

    public void StartYoYoScale()
    {
        if (isSelected)
            World.Tweens.Scale(Object).To(new(PulseScale), PulseSeconds).Repeat(Loop.YoYo);
    }

    public void EndYoYoScale()
    {
        // Only stops the change of size: the building may still be flying back to its place
        World.Tweens.Scale(Object).Stop();
        Object.LocalScale = Vector3.One;
    }

    public void EndYoYoColor() => SetHpBarUI(true);
}
