namespace Foothold.Client;

/// <summary>Sends a squad: by boat where there is water, on foot where there is none, or by air.</summary>
public sealed partial class VillageUnitStats
{
    const float BoatWide = 1.8f;

    // Parachutes come down between these cells, seen from the middle of their squad
    const int LowCell = -3;
    const int HighCell = 2;

    /// <summary>Where one parachute comes down, seen from the middle of its squad.</summary>
    public readonly record struct AirUnitGrid(int x, int y);

    /// <summary>The squad in the player's hand goes there, and the next one of its kind is called.</summary>
    public static void DropUnit(Vector3 worldPos)
    {
        TFGrid.instance!.clickMsg.OrNone()?.Destroy();
        if (BattleCourse.Now.Hand.Squad is not { } squad)
        {
            Log.Debug("No squad was called");
            return;
        }
        var holder = squad.holder;
        if (!holder.isAirdrop && TFGrid.instance.isOcean)
            worldPos = LandingZone.Ashore(worldPos);
        Tell(holder);
        SoundMng.inst.OrNone()?.BtnSound(holder.isAirdrop ? SoundMng.BtnSoundType.DropAir : SoundMng.BtnSoundType.DropLand);
        Send(squad, worldPos);
        BattleCourse.Now.Hand.PutDown();
        squad.DestroyButton();
        CallNext(squad);
        if (TFGrid.dropGoundFX?.Make(UnitBattle.unitContainner) is not { } flag)
            return;
        flag.Position = worldPos;
        flag.DestroyAfter(ConfigGame.dropFlagDestroyDelay);
    }

    /// <summary>The battle's book and the server hear who goes ashore. The very first battle is only a story.</summary>
    static void Tell(UnitHolder holder)
    {
        if (qz_tutorialmanager.playIntro)
            return;
        qz_battleresource.currentStageResource?.SetLiveUnit(holder.unitSpecId, holder.uniqueIdBuilding, holder.originalCount, holder.count);
        UserData.instance!.DispatchUnit(holder.uniqueIdBuilding, holder.unitSpecId, holder.originalCount);
    }

    static void Send(DropUnitButton squad, Vector3 place)
    {
        var holder = squad.holder;
        if (!holder.isAirdrop && TFGrid.instance!.isOcean)
        {
            SendBoat(squad, LandingZone.Beached(BesideOthers(place)));
            return;
        }
        // What brings them belongs to the field, and ends with it
        var landing = new SceneObject("Landing", UnitBattle.unitContainner).Add<UnitCreate>();
        landing.Run(holder.isAirdrop ? landing.DropUnits(holder, place, squad) : landing.UnitWalkDrop(holder, place, squad));
    }

    /// <summary>The cells around a place in which parachutes come down.</summary>
    public static List<AirUnitGrid> GetAirGridList() =>
        [
            .. from x in Enumerable.Range(LowCell, HighCell - LowCell + 1)
            from y in Enumerable.Range(LowCell, HighCell - LowCell + 1)
            select new AirUnitGrid(x, y),
        ];

    /// <summary>No boat runs into another: of several for one place, each lands beside those that are on their way.</summary>
    static Vector3 BesideOthers(Vector3 goal)
    {
        float[] taken =
        [
            .. UnitBattle
                .unitContainner!.GetInChildren<UnitCreate>()
                .Where(one => one is { dropType: UnitCreate.DropType.rand, ramp.Length: > 0 })
                .Select(boat => boat.dropPosi.Z),
        ];
        for (var i = 0; ; i++)
        {
            // Now on this side, now on that
            var z = goal.Z + (i % 2 == 0 ? -i : i + 1) / 2 * BoatWide;
            if (!Array.Exists(taken, other => MathF.Abs(other - z) < 0.9f * BoatWide))
                return goal with { Z = z };
        }
    }

    static void SendBoat(DropUnitButton squad, Vector3 goal)
    {
        if (TFGrid.prefabLanding?.Make<UnitCreate>(UnitBattle.unitContainner) is not { } boat)
            return;
        boat.Object.Position = new(goal.X - Fighting.BoatWay, 0, goal.Z);
        boat.unitHolder = squad.holder;
        Note("LandingCraft", boat.Object.Position);
        boat.DropInit(goal, squad);
    }

    /// <summary>The next squad of the same kind is called at once: one tap for each.</summary>
    static void CallNext(DropUnitButton sent)
    {
        var all = DropUnitButton.allUnitList;
        var after = all.IndexOf(sent) + 1;
        var others = all.Skip(after).Concat(all.Take(after));
        others.FirstOrDefault(squad => !squad.droped && squad.btnType == sent.btnType)?.ActivateDropButton();
    }

    internal static void Note(string carrier, Vector3 place)
    {
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.EFFECT,
                    prefabId = carrier,
                    objectPosition = place,
                    recordId = qz_demomanager.GetCurrentRecordId(),
                }
            );
    }
}
