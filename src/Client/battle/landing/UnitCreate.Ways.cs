namespace Foothold.Client;

/// <summary>The ways that need no boat.</summary>
public sealed partial class UnitCreate
{
    /// <summary>A squad on foot appears so far before its place.</summary>
    const float WalkWay = 10;

    /// <summary>Each of its people appears at most so far beside that point.</summary>
    const float Beside = 0.5f;

    /// <summary>Seconds from one of them to the next.</summary>
    const double Pause = 0.1;

    /// <summary>Seconds until the plane is over the place.</summary>
    const double PlaneSeconds = 2;

    // How high a parachute is first seen, how long it sinks, and how long it then lies there
    const float Fall = 12;
    const double FallSeconds = 2.4;
    const double GoneSeconds = 2;

    /// <summary>Somewhat before the place, and from there on foot.</summary>
    public IEnumerator<Wait> UnitWalkDrop(VillageUnitStats.UnitHolder holder, Vector3 worldPos, DropUnitButton squad)
    {
        for (var i = 0; i < holder.count; i++)
        {
            var x = worldPos.X + World.Dice.Between(-Beside, Beside) - WalkWay;
            Land(holder, new(x, 0, worldPos.Z + World.Dice.Between(-Beside, Beside)), squad);
            yield return Wait.Seconds(Pause);
        }
        Object.Destroy();
    }

    /// <summary>A plane passes, and leaves one parachute after the other.</summary>
    public IEnumerator<Wait> DropUnits(VillageUnitStats.UnitHolder holder, Vector3 worldPos, DropUnitButton squad)
    {
        SendPlane(worldPos);
        yield return Wait.Seconds(PlaneSeconds);
        var cells = new List<VillageUnitStats.AirUnitGrid>();
        for (var i = 0; i < holder.count; i++)
        {
            if (cells.Count == 0)
                cells = VillageUnitStats.GetAirGridList();
            var at = World.Dice.Between(0, cells.Count);
            var place = worldPos + new Vector3(cells[at].x, 0, cells[at].y);
            cells.RemoveAt(at);
            Jump(holder, qz_tutorialmanager.isTutorialRunning ? worldPos : place, squad);
            yield return Wait.Seconds(Pause);
        }
        Object.Destroy();
    }

    static void SendPlane(Vector3 goal)
    {
        if (qz_bundlemanager.GetSafePrefab("Unit/TransportAirPlane")?.Make<UnitPlane>(UnitBattle.unitContainner) is not { } plane)
            return;
        plane.Init(goal);
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.SKILL,
                    prefabId = "TransportAirPlane",
                    objectPosition = plane.Object.Position,
                    targetPosition = goal,
                    extraData = new SkillCast(SkillCast.By.Transport, -1, 0).ToString(),
                    recordId = qz_demomanager.GetCurrentRecordId(),
                }
            );
    }

    void Jump(VillageUnitStats.UnitHolder holder, Vector3 place, DropUnitButton squad)
    {
        if (TFGrid.prefabParachute?.Make<UnitCreate>(UnitBattle.unitContainner) is not { } silk)
            return;
        silk.unitHolder = holder;
        silk.dub = squad;
        silk.dropPosi = place;
        silk.Object.Position = place;
        VillageUnitStats.Note("Parachute_new", place);
        silk.ComeDown();
    }

    /// <summary>Sinks to its place, lets go, and folds up.</summary>
    public void ComeDown()
    {
        SoundMng.inst.OrNone()?.Effect(open, 0, 100);
        World.Tweens.Position(Object).From(Object.Position + new Vector3(0, Fall, 0), FallSeconds, Ease.Linear).Then(UnitDrop);
        Object.DestroyAfter(FallSeconds + GoneSeconds);
    }
}
