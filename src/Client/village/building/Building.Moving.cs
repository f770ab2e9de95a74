using SkiaSharp;

namespace Foothold.Client;

/// <summary>Lifting, dragging and putting down.</summary>
public sealed partial class Building
{
    const double ReturnSeconds = 0.3;
    static readonly SKColor freeColour = new(128, 230, 51);
    static readonly SKColor blockedColour = new(230, 128, 51);

    public bool isMovable = true;

    /// <summary>Whether the player is holding the building above the field.</summary>
    public bool hasLifted;

    /// <summary>Whether the building would fit where it is being held.</summary>
    public bool isValid = true;

    /// <summary>The position where the building was picked up.</summary>
    public Vector3 firstBuildingPosition;

    /// <summary>The building's position before the last step.</summary>
    public Vector3 prevPos;

    /// <summary>The distance on the screen from the building to the finger holding it.</summary>
    public Vector2 offsetScreenPos;

    public void LiftBuilding(bool doSetGrid)
    {
        if (villCamera!.grabObject.OrNull() is { } other && other != Object)
            other.Require<Building>().PutDownOrSendBack();
        hasLifted = true;
        if (uniqueId > 0)
            Sound("pick-up");
        firstBuildingPosition = new(gridPosX, 0, gridPosZ);
        villCamera.grabObject = Object;
        if (doSetGrid)
            FreeCells();
        SelectBottom.ModifyRect(Object, new(specBldInfo!.cells.Width, 1, specBldInfo.cells.Depth), Object.Position + Middle);
        SelectBottom.SetRectColor(freeColour);
        ShowRange(false);
        editMode!.ShowGrid(true);
        villCamera.SetMoveMode();
    }

    /// <summary>Draws the building on top of everything on the field while it is being carried.</summary>
    void ShowOverField(bool state)
    {
        var (from, to) = state ? (Tier.Standing, Tier.Top) : (Tier.Top, Tier.Standing);
        foreach (var view in Object.GetInChildren<SpriteView>(alsoInactive: true))
            if (view.Tier == from)
                view.Tier = to;
    }

    public void OnDrag(Vector2 inputPos, bool doSetGrid)
    {
        if (!inputEnable || !isMovable || !isSelected)
            return;
        Object.SetLayer(Layers.Selected);
        prevPos = Object.Position;
        if (villCamera!.ScreenHitGround(inputPos - offsetScreenPos) is not { } ground)
            return;
        var cell = new Vector3(RoundToCell(ground.X), prevPos.Y, RoundToCell(ground.Z));
        if (cell == prevPos)
            return;
        if (!hasLifted)
            LiftBuilding(doSetGrid);
        ForcePosition(cell);
        var placeable = GetBuildingPlaceable();
        if (placeable == isValid)
            return;
        if (placeable)
            SetValid();
        else
            SetInvalid();
    }

    public void SetValid()
    {
        isValid = true;
        SelectBottom.SetRectColor(freeColour);
    }

    public void SetInvalid()
    {
        isValid = false;
        SelectBottom.SetRectColor(blockedColour);
    }

    public void PutDownOrSendBack()
    {
        if (PlaceBuilding(true, false))
            return;
        CancelPlacing();
        SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Warn);
        UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_popup_error_bldposition_msg"), 2);
    }

    /// <param name="isBuild">Whether the building is new, and the server already knows its place.</param>
    public bool PlaceBuilding(bool doSetGrid, bool isBuild)
    {
        if (!isValid)
        {
            Log.Debug("Can't place building. isValid is false");
            return false;
        }
        var from = firstBuildingPosition;
        if (doSetGrid)
            SetBoundingGrids();
        var isHeld = villCamera!.grabObject == Object;
        if (isHeld)
        {
            Release();
            Sound("place");
        }
        if (isBuild)
            AddWork();
        if (specBldInfo!.ex_type != SpecBuilding.exType.RMO && !bldList.Contains(this))
            bldList.Add(this);
        // Whatever the player selected while the server was being asked stays selected
        if (isHeld || villCamera.grabObject is null && !selectedBuilding.Exists())
            SetSelectionState();
        if (!isBuild)
            SendMove(from);
        Object.SetLayer(Layers.Building);
        return true;
    }

    /// <summary>
    /// Puts the building back where it was, or removes it if it is new. The caller decides whether it stays selected.
    /// </summary>
    public bool CancelPlacing()
    {
        isValid = true;
        var isNew = isInstallMode;
        Release();
        if (isNew)
            Object.Destroy();
        else
        {
            SetBoundingGrids(firstBuildingPosition, true, false);
            gridPosX = (int)firstBuildingPosition.X;
            gridPosZ = (int)firstBuildingPosition.Z;
            World.Tweens.Position(Object).Stop().To(firstBuildingPosition, ReturnSeconds, Ease.OutCubic);
        }
        SelectBottom.HideRangeCircle();
        prevPos = firstBuildingPosition;
        return true;
    }

    /// <summary>
    /// Empties the player's hand. Everything that ends the carrying or placing of a building goes through here, even when the
    /// building or its field is gone.
    /// </summary>
    static void Release()
    {
        if (villCamera.OrNull() is not { } camera)
            return;
        if (camera.grabObject.OrNull()?.Get<Building>() is { } held)
        {
            held.hasLifted = false;
            held.ShowOverField(false);
            held.Object.SetLayer(Layers.Building);
        }
        camera.grabObject = null;
        SelectBottom.UnsetRect();
        if (editMode.OrNull() is { } edit)
        {
            edit.HideBuildFollowUI();
            edit.ShowGrid(false);
        }
        SetInstallMode(false);
        camera.SetNormalMode();
    }

    public static void SetInstallMode(bool state)
    {
        isInstallMode = state;
        villCamera!.SetInstallMode(state);
    }
}
