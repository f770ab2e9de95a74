namespace Foothold.Client;

/// <summary>What all buildings of a field have in common: who they are, and which of them the player has chosen.</summary>
public sealed partial class Building
{
    /// <summary>Taps on buildings count only while it is true.</summary>
    public static bool inputEnable
    {
        get => Holds.BuildingsHear;
        set => Holds.Set(Hold.Buildings, !value);
    }

    /// <summary>The player is at home.</summary>
    public static bool isMyBld => TFGrid.gridMyVill;

    /// <summary>The player looks for a place for something new.</summary>
    public static ref bool isInstallMode => ref Site.Now.places;
    public static ref SceneObject? selectedBuilding => ref Site.Now.chosen;

    /// <summary>At home all but trees and rocks; elsewhere those whose fall counts.</summary>
    public static ref List<Building> bldList => ref Site.Now.buildings;

    /// <summary>Ships at their berths.</summary>
    public static ref List<Building> shipList => ref Site.Now.ships;

    /// <summary>The yards before the barracks, on whatever field.</summary>
    public static ref List<Building> barrackList => ref Site.Now.yards;
    public static Camera? cameraMain => villCamera.OrNone()?.villViewCamera;
    public static VillageCamera? villCamera => VillageCamera.instance;
    public static BuildingEditMode? editMode => BuildingEditMode.instance;

    public static void SetIsMyBld(bool state) => villCamera!.SetIsMyVill(state);

    /// <summary>A new field begins: nothing of the last one counts any more.</summary>
    public static void ClearVillage()
    {
        UnitBattle.ResetContainner();
        Weapon.ResetContainner();
    }

    /// <summary>Whatever the player carries goes back, and nothing is selected.</summary>
    public static void ResetAllControlState()
    {
        if (isInstallMode)
            editMode.OrNone()?.OnButtonCancelBuild();
        if (selectedBuilding.OrNone()?.Get<Building>() is { } selected)
        {
            if (selected.hasLifted)
                selected.CancelPlacing();
            selected.UnsetSelectionState();
        }
        Release();
    }
}
