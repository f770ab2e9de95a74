namespace Foothold.Client;

public sealed partial class Building
{
    /// <summary>
    /// The number of buildings of each kind on the field, including those under construction. Each also counts as every kind that
    /// it can be converted to.
    /// </summary>
    public static int[] buildingCount
    {
        get
        {
            var kinds = World.Current.All<Building>().Where(one => one.isInstalled).Select(one => one.specBldInfo!);
            var built = kinds.Where(kind => kind.ex_type != SpecBuilding.exType.RMO).ToArray();
            return
            [
                .. SpecBuilding.GetAllSpecs().Select(row => built.Count(kind => kind.id == row.id || kind.transformTo.Contains(row.id))),
            ];
        }
    }

    public static int commandLevel => UserData.instance!.GetRefId(SpecBuilding.exType.COM);
    public static int academyLevel => UserData.instance!.GetRefId(SpecBuilding.exType.ACA);
    public static int factoryLevel => UserData.instance!.GetRefId(SpecBuilding.exType.FAC);
    public static int haborLevel => UserData.instance!.GetRefId(SpecBuilding.exType.HAR);

    public bool underResearching => infoJson?.ActionState == ActState.Research;

    public static void SetInputEnable(bool state) => inputEnable = state;

    public static void ShowResourceGainFx(int resIndex, float amount, float maxCapacity, Vector3 pos)
    {
        var gain = GainResourceFx.Template.Make<GainResourceFx>();
        gain.Object.Position = pos;
        gain.Init(resIndex, amount, maxCapacity);
    }

    public void SetSpeedUpgrade(int lv, double end, int type = 0, int specId = 0) => SetSpeedUpgrade(lv);

    public bool PlaceBuilding() => PlaceBuilding(true, false);

    public void CreatePlayRepaire() => repair.CreateRepair();

    public void CheckAction() => Get<BuildingUnitMake>()?.CtnUnitMaking();

    /// <summary>Offers to finish the construction at once, for gems. False if nothing is being built.</summary>
    public bool CashCompleteConstruction()
    {
        var work = Object.GetOrAdd<WorkBar>();
        return work.OfferEnd(ActState.Building) || work.OfferEnd(ActState.Ship);
    }

    /// <summary>Creates the same building in another form, with no work under way.</summary>
    public Building? CloneNewBuilding(SpecBuilding.Info spec)
    {
        ActReset(infoJson!);
        infoJson!.BuildingType = spec.id;
        var copy = TFGrid.instance!.CreateBuilding(infoJson);
        if (isSelected)
            copy?.ShowMenu();
        return copy;
    }

    /// <summary>Removes the building from the campaign stage being edited.</summary>
    public void ActionDelete() =>
        WWWHelper.PostQueue(
            treeOnlyData is null ? "DevPveEditor/BuildingDelete" : "DevPveEditor/VillObjDelete",
            new() { UniqueId = uniqueId },
            _ => ForceCancelBuild(),
            caller: this
        );
}
