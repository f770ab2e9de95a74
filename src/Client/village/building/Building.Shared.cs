namespace Foothold.Client;

/// <summary>
/// The state that all buildings of a field share: the lists of them, and the building that the player has selected.
/// </summary>
public sealed partial class Building
{
    sealed class FieldState
    {
        public bool isInstallMode;
        public SceneObject? selectedBuilding;
        public List<Building> bldList = [];
        public List<Building> shipList = [];
        public List<Building> barrackList = [];
    }

    /// <summary>Buildings only react to taps while this is true.</summary>
    public static bool inputEnable
    {
        get => InputBlocks.AreBuildingsTouchable;
        set => InputBlocks.Set(InputBlock.Buildings, !value);
    }

    /// <summary>Whether the player is at home.</summary>
    public static bool isMyBld => TFGrid.gridMyVill;

    /// <summary>Whether the player is choosing a place for a new building.</summary>
    public static ref bool isInstallMode => ref Site.Now.Of<FieldState>().isInstallMode;
    public static ref SceneObject? selectedBuilding => ref Site.Now.Of<FieldState>().selectedBuilding;

    /// <summary>
    /// The buildings on the field: at home, everything except trees and rocks; elsewhere, those whose destruction counts.
    /// </summary>
    public static ref List<Building> bldList => ref Site.Now.Of<FieldState>().bldList;

    /// <summary>Ships at their berths.</summary>
    public static ref List<Building> shipList => ref Site.Now.Of<FieldState>().shipList;

    /// <summary>The yards in front of the barracks, on any field.</summary>
    public static ref List<Building> barrackList => ref Site.Now.Of<FieldState>().barrackList;
    public static Camera? cameraMain => villCamera.OrNull()?.villViewCamera;
    public static VillageCamera? villCamera => VillageCamera.instance;
    public static BuildingEditMode? editMode => BuildingEditMode.instance;

    public static void SetIsMyBld(bool state) => villCamera!.SetIsMyVill(state);

    /// <summary>Clears what is left of the last field's units and weapons.</summary>
    public static void ClearVillage()
    {
        UnitBattle.ResetContainner();
        Weapon.ResetContainner();
    }

    /// <summary>Puts back whatever the player is carrying, and clears the selection.</summary>
    public static void ResetAllControlState()
    {
        if (isInstallMode)
            editMode.OrNull()?.OnButtonCancelBuild();
        if (selectedBuilding.OrNull()?.Get<Building>() is { } selected)
        {
            if (selected.hasLifted)
                selected.CancelPlacing();
            selected.UnsetSelectionState();
        }
        Release();
    }
}
