namespace Foothold.Client;

/// <summary>Ships at their berths, ships off a hostile coast, and the landing zones.</summary>
public sealed partial class TFGrid
{
    sealed class SessionState
    {
        public Template? prefabLanding;
        public Template? prefabParachute;
        public Template? dropGoundFX;
        public readonly Dictionary<int, Template?> CacheBldRes = [];
        public readonly Dictionary<int, Template?> CacheUnitRes = [];
    }

    public static ref Template? prefabLanding => ref Session.Now.Of<SessionState>().prefabLanding;
    public static ref Template? prefabParachute => ref Session.Now.Of<SessionState>().prefabParachute;
    public static ref Template? dropGoundFX => ref Session.Now.Of<SessionState>().dropGoundFX;
    public readonly SceneObject?[] shipPosi = new SceneObject?[SpecShip.dockCount];

    public void SetShipPosition()
    {
        var selected = Array.Find(shipPosi, ship => ship.Exists() && ship == Building.selectedBuilding)?.Require<Building>();
        selected?.UnsetSelectionState();
        foreach (var ship in shipPosi)
            ship.OrNull()?.Destroy();
        Building.shipList.Clear();
        var arrange = ud.MyShipArrange(isVisit);
        for (var slot = 0; slot < shipPosi.Length; slot++)
        {
            shipPosi[slot] = null;
            if (arrange[slot] < 0)
                continue;
            if (ud.MyShip(arrange[slot], isVisit) is not { } record)
            {
                Log.Warning($"Ship {arrange[slot]} has a berth but no record");
                continue;
            }
            if (VillageUnitStats.PutShipOnMyDock(arrange[slot], slot, record) is not { } ship)
                continue;
            ship.specShipInfo = SpecShip.GetSpec(arrange[slot]);
            shipPosi[slot] = ship.Object;
            ship.CheckUnderConstruction();
            Building.shipList.Add(ship);
            ship.UpgradeCheck();
            if (ship.specId == selected?.specId)
                ship.SetSelectionState();
        }
    }

    public void PutMyShipsForBattle(bool isOcean)
    {
        var holder = ShipBattlePosition.shipContainer;
        if (Part("SHIPS_POSITIONS")?.Get<ShipBattlePosition>() is { } positions)
        {
            if (qz_tutorialmanager.playIntro)
                qz_tutorialdata.instance!.SetShips();
            var arrange = qz_tutorialmanager.playIntro ? qz_tutorialdata.instance!.introShipArrange : ud.MyShipArrange();
            for (var i = 0; i < arrange.Length; i++)
                // A berth may be assigned to a ship that isn't built yet
                if (arrange[i] >= 0 && (qz_tutorialmanager.playIntro || ud.GetMyShipLevel(arrange[i]) > 0))
                    PutShip(arrange[i], positions.shipEntities[i], holder, isOcean);
        }
        else
            Log.Debug("This field has no water for ships");
        ShipBattle.ResetSkill();
    }

    static void PutShip(int id, ShipBattlePosition.ShipPositionEntity berth, SceneObject holder, bool isOcean)
    {
        var path = $"Ship/Ship{id:D2}_{(berth.direction == ShipBattlePosition.ShipDirection.ToRight ? "Battle" : "BattleR")}";
        if (qz_bundlemanager.GetPrefab(path) is not { } template)
            return;
        var ship = template.Make<ShipBattle>(holder);
        ship.Object.Position = berth.transform.Position;
        if (!isOcean)
            ship.Hide();
        if (!qz_demomanager.IsRecording)
            return;
        ship.recordId = qz_demomanager.GetCurrentRecordId();
        qz_demomanager.AddRecord(
            new()
            {
                recordType = RecordType.GEN_SHIP,
                prefabId = path,
                recordId = ship.recordId,
                objectPosition = ship.Object.Position,
            },
            true
        );
    }

    public void PrepareAttackUnits()
    {
        prefabLanding = qz_bundlemanager.GetSafePrefab("Unit/LandingCraft");
        prefabParachute = qz_bundlemanager.GetSafePrefab("Unit/Parachute_new");
        dropGoundFX = qz_bundlemanager.GetSafePrefab("FX/DropFlag");
    }

    internal void FindLandingZones()
    {
        areaDropShip = Part("AREA_DROPSHIP");
        areaLandingCraft = Part("AREA_LANDINGCRAFT");
        SetAreaVisible(false, false);
    }

    public static void SetAreaVisible(bool air, bool beach)
    {
        if (areaDropShip.Exists())
            areaDropShip[0].Active = air;
        if (!areaLandingCraft.Exists())
            return;
        qz_tutorialmanager.instance.OrNull()?.AddObject(areaLandingCraft, "UNIT_LANDINGPOINT");
        areaLandingCraft[0].Active = beach;
    }
}
