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

    public static bool battleStarted => BattleState.Now.isCurrentBattleStarted;

    public bool underResearching => infoJson?.ActionState == ActState.Research;

    /// <summary>The crates that attackers find in the ruin.</summary>
    public List<SceneObject> resBoxs => Loot.resBoxs;
    public qz_battleresource.Stealable? stealableData => Loot.stealableData;

    public static void SetBattleStart(bool state) => BattleState.Now.isCurrentBattleStarted = state;

    public static void SetInputEnable(bool state) => inputEnable = state;

    public static void ShowResourceGainFx(int resIndex, float amount, float maxCapacity, Vector3 pos)
    {
        var gain = GainResourceFx.Template.Make<GainResourceFx>();
        gain.Object.Position = pos;
        gain.Init(resIndex, amount, maxCapacity);
    }

    public void SetSpeedUpgrade(int lv, double end, int type = 0, int specId = 0) => SetSpeedUpgrade(lv);

    public bool PlaceBuilding() => PlaceBuilding(true, false);

    public void ConsturctionVisual() => site.ConsturctionVisual();

    public float AddDamage(float damage, Vector3 fromPos, Vector3 hitPos, SceneObject? attacker) => AddDamage(damage, attacker);

    public void SetStealable(qz_battleresource.Stealable param) => Loot.SetStealable(param);

    /// <summary>Offers attackers a share of what a mine or factory holds.</summary>
    public void SetStealableResources()
    {
        if (specBldInfo!.ex_type != SpecBuilding.exType.RES)
            return;
        RefreshProduced();
        var share = new qz_battleresource.Stealable { bd_idx = uniqueId, sType = qz_battleresource.StealableType.REFINARY };
        var amounts = Rules.Loot.OfProducer(specBldInfo.resType, infoJson!.StoredAmount, SpecSteal.GetInfo(specId, level));
        for (var type = 0; type < amounts.Length; type++)
            share[type] = amounts[type];
        SetStealable(share);
    }

    public void CreateRepair() => repair.CreateRepair();

    public void SetRepair(bool on) => repair.SetRepair(on);

    public void CreatePlayRepaire() => CreateRepair();

    public void CheckAction() => Get<BuildingUnitMake>()?.CtnUnitMaking();

    /// <summary>Ends the construction of a building or a ship, after it has been paid for. False if nothing is being built.</summary>
    public bool CashCompleteConstruction() => EndWork(ActState.Building) || EndWork(ActState.Ship);

    /// <summary>Sets the end of the work in the record to this moment, without a request. False if there is no such work.</summary>
    internal bool EndWork(int state)
    {
        var isUnderWay = infoJson?.ActionState == state;
        if (isUnderWay)
            infoJson!.ActionEnd = UserData.ServerTime();
        return isUnderWay;
    }

    /// <summary>Creates the same building in another form, with no work under way. Null if that form has no template.</summary>
    public Building? CloneNewBuilding(SpecBuilding.Info spec)
    {
        if (TFGrid.GetBuildingPrefab(spec.id) is null)
            return null;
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
