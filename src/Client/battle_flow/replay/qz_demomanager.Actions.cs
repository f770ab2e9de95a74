namespace Foothold.Client;

/// <summary>Passes each record of a replay to the unit or building that it is about, when its time has come.</summary>
public sealed partial class qz_demomanager
{
    /// <summary>The index of the next record, which waits for its time.</summary>
    static ref int actionCount => ref Session.Now.Of<SessionState>().Recording.nextRecord;

    static ref UnitRecords unitRecords => ref Session.Now.Of<SessionState>().Recording.unitRecords;

    static ref int unitLostCount => ref Session.Now.Of<SessionState>().Recording.unitsLost;

    /// <summary>The total weight of all buildings that can be destroyed.</summary>
    static ref float enemyDestroyedCount => ref Session.Now.Of<SessionState>().Recording.totalWeight;

    void Perform()
    {
        DemoUI.ShowTime(timeStack, recordEndTime);
        try
        {
            while (mode == RecordMode.PLAY && actionCount < recordList.Count && recordList[actionCount].recordTime <= timeStack)
                Perform(recordList[actionCount++]);
        }
        catch (Exception e)
        {
            Log.Error($"Line {actionCount} of the replay {lastrecordname} can't be shown", e);
            PopupEndRecord();
        }
        // Some recordings were cut short
        if (mode == RecordMode.PLAY && actionCount >= recordList.Count)
            PopupEndRecord();
    }

    void Perform(in DemoRecord rec)
    {
        switch (rec.recordType)
        {
            case RecordType.GEN_BUILDING or RecordType.GEN_SHIP:
                break;
            case RecordType.EFFECT:
                ShowCarrier(rec);
                break;
            case RecordType.GEN_UNIT:
                CreateUnit(rec);
                break;
            case RecordType.ACT_UNIT:
                if (!replayObject.ContainsKey(rec.recordId) || UnitOf(rec) is not { } unit)
                    break;
                Act(unit, rec);
                if (rec.state == (int)UnitDeed.Dead && unit.health.team == Health.Team.A)
                    DemoUI.ShowLost(++unitLostCount);
                break;
            case RecordType.HP_UNIT or RecordType.SUB_HEAD_MOVE or RecordType.SUB_HEAD_ATTACK or RecordType.UNIT_ROTATE:
                UnitOf(rec)?.UnitForceActByRecord(rec);
                break;
            case RecordType.BANISH_UNIT:
                UnitOf(rec)?.RemoveHPbar();
                replayObject[rec.recordId].OrNull()?.Destroy();
                break;
            case RecordType.ACT_BUILDING:
                BuildingOf(rec).battle.OrNull()?.PlayAttack(rec);
                break;
            case RecordType.MOVE_BUILDING_HEAD:
                BuildingOf(rec).battle.OrNull()?.PlayHeadMove(rec);
                break;
            case RecordType.HP_BUILDING:
                BuildingOf(rec).ForceActByRecord(rec);
                CountLoot(rec.resData);
                break;
            case RecordType.DESTROY_BUILDING:
                DestroyBuilding(rec);
                break;
            case RecordType.REPAIR_BUILDING:
                BuildingOf(rec).PlayRePair(rec);
                break;
            case RecordType.MINE_BOOM:
                replayObject[rec.recordId].Require<Mine>().PlayBoom(rec.state, rec.timer, rec.range);
                break;
            case RecordType.RES_BOX:
                var box = replayObject[rec.recordId] = Make("Building/Res_Box", UnitBattle.unitContainner);
                box.Position = rec.objectPosition;
                box.Require<ResourceBox>().InitForRecord(RecordLine.ToInt(Parts(rec)[0]));
                break;
            case RecordType.RES_BOX_DEAD:
                replayObject[rec.recordId].Require<ResourceBox>().KillForRecord();
                CountLoot(rec.extraData);
                break;
            case RecordType.ACT_SHIP:
                if (!replayObject.TryGetValue(rec.recordId, out var ship))
                    break;
                if (rec.extraData == "ONLY_MUZZLE")
                    ship.Require<ShipBattle>().PlayMuzzleCycle();
                else
                    ship.Require<ShipBattle>().ForceMuzzle(RecordLine.ToInt(rec.extraData));
                break;
            case RecordType.SKILL:
                Cast(rec);
                break;
            case RecordType.RECORD_END:
                PopupEndRecord();
                break;
            default:
                throw new InvalidDataException($"Unknown record type: {rec.recordType}");
        }
    }

    static UnitBattle? UnitOf(in DemoRecord rec) => replayObject[rec.recordId].OrNull()?.Get<UnitBattle>();

    static Building BuildingOf(in DemoRecord rec) => replayObject[rec.recordId].Require<Building>();

    static string[] Parts(in DemoRecord rec) => (rec.extraData ?? "").Split('|');

    /// <summary>Shows a boat or a parachute. The soldiers on board have records of their own.</summary>
    static void ShowCarrier(in DemoRecord rec)
    {
        var known = rec.prefabId is "LandingCraft" or "Parachute_new";
        var carrier = Make((known ? "Unit/" : "Weapon Prefabs/") + rec.prefabId, UnitBattle.unitContainner);
        carrier.Position = rec.objectPosition;
        if (rec.prefabId == "LandingCraft")
            carrier.Require<UnitCreate>().DropInit(new(rec.objectPosition.X + BattleRules.BoatDistance, 0, rec.objectPosition.Z), null);
        else if (known)
            carrier.Require<UnitCreate>().ComeDown();
    }

    static void CreateUnit(in DemoRecord rec)
    {
        var unit = Make("Unit/" + rec.prefabId, UnitBattle.unitContainner).Require<UnitBattle>();
        var birth = UnitBirth.Read(rec.extraData);
        unit.ForceSetWeapon(birth.Row >= 0 ? birth.Row : unit.specId);
        unit.atkSpeed = birth.ShotInterval;
        unit.shootNum = birth.Salvo;
        unit.atkDelay = birth.Reload;
        if (birth.IsGuard)
            unit.health.team = Health.Team.B;
        else
            unit.FaceLand();
        if (birth.IsGuard == lastattackerisplayer)
            unit.MarkFoe();
        if (birth.Speed > 0)
            unit.initMoveSpeed = unit.moveSpeed = birth.Speed;
        replayObject[rec.recordId] = unit.Object;
        Act(unit, rec);
    }

    static void Act(UnitBattle unit, in DemoRecord rec)
    {
        unit.UnitForceActByRecord(rec);
        unit.GoOn(rec, recordList[unitRecords.After(actionCount - 1)], unitRecords.HaveDestinations);
    }

    void DestroyBuilding(in DemoRecord rec)
    {
        BuildingOf(rec).ForceActByRecord(rec);
        var values = Parts(rec);
        DemoUI.ShowDestroyed(enemyDestroyedCount > 0 ? (int)(RecordLine.ToFloat(values[0]) / enemyDestroyedCount * 100) : 0);
        if (values.Length >= 2)
            DemoUI.AddStar(RecordLine.ToInt(values[1]));
    }

    /// <summary>Shows all the loot taken so far.</summary>
    void CountLoot(string? text)
    {
        if (text?.Split('|') is [var gold, var iron, var gas, var titanium])
            DemoUI.SetResourcesGain(RecordLine.ToInt(gold), RecordLine.ToInt(iron), RecordLine.ToInt(gas), RecordLine.ToInt(titanium));
    }
}
