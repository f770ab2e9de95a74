namespace Foothold.Client;

/// <summary>Sends squads to the field: by boat where there is water, on foot where there is none, or by air.</summary>
public sealed partial class VillageUnitStats
{
    const float BoatWidth = 1.8f;

    // Parachutes come down between these cells, relative to the squad's centre
    const int MinCell = -3;
    const int MaxCell = 2;

    /// <summary>The cell in which one parachute comes down, relative to the squad's centre.</summary>
    public readonly record struct AirUnitGrid(int x, int y);

    /// <summary>Sends the selected squad to this place, and selects the next squad of its kind.</summary>
    public static void DropUnit(Vector3 worldPos)
    {
        TFGrid.instance!.clickMsg.OrNull()?.Destroy();
        if (BattleState.Now.Selection.Squad is not { } squad)
        {
            Log.Debug("No squad is selected");
            return;
        }
        var holder = squad.holder;
        if (!holder.isAirdrop && TFGrid.instance.isOcean)
            worldPos = LandingZone.Ashore(worldPos);
        ReportLanding(holder);
        SoundMng.inst.OrNull()?.BtnSound(holder.isAirdrop ? SoundMng.BtnSoundType.DropAir : SoundMng.BtnSoundType.DropLand);
        Send(squad, worldPos);
        BattleState.Now.Selection.Clear();
        squad.DestroyButton();
        SelectNext(squad);
        if (TFGrid.dropGoundFX?.Make(UnitBattle.unitContainner) is not { } flag)
            return;
        flag.Position = worldPos;
        flag.DestroyAfter(ConfigGame.dropFlagDestroyDelay);
    }

    /// <summary>
    /// Reports a squad that goes ashore to the battle's record and to the server. The opening battle is only a story and isn't
    /// reported.
    /// </summary>
    static void ReportLanding(UnitHolder holder)
    {
        if (qz_tutorialmanager.playIntro)
            return;
        qz_battleresource.currentStageResource?.SetLiveUnit(holder.unitSpecId, holder.uniqueIdBuilding, holder.originalCount, holder.count);
        UserData.instance!.DispatchUnit(holder.uniqueIdBuilding, holder.unitSpecId, holder.originalCount);
    }

    static void Send(DropUnitButton squad, Vector3 position)
    {
        if (squad.holder.isAirdrop)
            DropUnits(squad.holder, position, squad);
        else if (TFGrid.instance!.isOcean)
            SendBoat(squad, LandingZone.Beached(BesideOthers(position)));
        else
            UnitWalkDrop(squad.holder, position, squad);
    }

    /// <summary>Sends a squad by air. The caller marks its button as sent, with <see cref="DropUnitButton.DestroyButton"/>.</summary>
    public static void DropUnits(UnitHolder holder, Vector3 worldPos, DropUnitButton button)
    {
        var landing = NewLanding();
        landing.Run(landing.DropUnits(holder, worldPos, button));
    }

    /// <summary>Sends a squad on foot. The caller marks its button as sent, with <see cref="DropUnitButton.DestroyButton"/>.</summary>
    public static void UnitWalkDrop(UnitHolder holder, Vector3 worldPos, DropUnitButton button)
    {
        var landing = NewLanding();
        landing.Run(landing.UnitWalkDrop(holder, worldPos, button));
    }

    /// <summary>Creates a carrier for soldiers without a boat. It belongs to the field, and disappears with it.</summary>
    static UnitCreate NewLanding() => new SceneObject("Landing", UnitBattle.unitContainner).Add<UnitCreate>();

    /// <summary>Returns the cells around a place in which parachutes can come down.</summary>
    public static List<AirUnitGrid> GetAirGridList() =>
        [
            .. from x in Enumerable.Range(MinCell, MaxCell - MinCell + 1)
            from y in Enumerable.Range(MinCell, MaxCell - MinCell + 1)
            select new AirUnitGrid(x, y),
        ];

    /// <summary>
    /// Moves a boat's destination along the shore, so that the boat lands beside those already on their way to the same place.
    /// </summary>
    static Vector3 BesideOthers(Vector3 goal)
    {
        float[] taken =
        [
            .. UnitBattle
                .unitContainner!.GetInChildren<UnitCreate>()
                .Where(carrier => carrier is { dropType: UnitCreate.DropType.rand, ramp.Length: > 0 })
                .Select(boat => boat.dropPosi.Z),
        ];
        for (var i = 0; ; i++)
        {
            // Tries places alternately on either side
            var z = goal.Z + (i % 2 == 0 ? -i : i + 1) / 2 * BoatWidth;
            if (!Array.Exists(taken, other => MathF.Abs(other - z) < 0.9f * BoatWidth))
                return goal with { Z = z };
        }
    }

    static void SendBoat(DropUnitButton squad, Vector3 goal)
    {
        if (TFGrid.prefabLanding?.Make<UnitCreate>(UnitBattle.unitContainner) is not { } boat)
            return;
        boat.Object.Position = new(goal.X - BattleRules.BoatDistance, 0, goal.Z);
        boat.unitHolder = squad.holder;
        RecordCarrier("LandingCraft", boat.Object.Position);
        boat.DropInit(goal, squad);
    }

    /// <summary>Selects the next squad of the same kind, so that the player needs only one tap for each.</summary>
    static void SelectNext(DropUnitButton sent)
    {
        var all = DropUnitButton.allUnitList;
        // Boats leave in the order of their buttons; planes take the first squad that is still waiting
        var after = sent.btnType == DropUnitButton.BtnType.land ? all.IndexOf(sent) + 1 : 0;
        var others = all.Skip(after).Concat(all.Take(after));
        others.FirstOrDefault(squad => !squad.droped && squad.btnType == sent.btnType)?.ActivateDropButton();
    }

    internal static void RecordCarrier(string carrier, Vector3 position)
    {
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.EFFECT,
                    prefabId = carrier,
                    objectPosition = position,
                    recordId = qz_demomanager.GetCurrentRecordId(),
                }
            );
    }
}
