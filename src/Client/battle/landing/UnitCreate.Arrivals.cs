namespace Foothold.Client;

/// <summary>Arrivals on foot and by parachute.</summary>
public sealed partial class UnitCreate
{
    /// <summary>How far from its destination a squad on foot appears.</summary>
    const float WalkDistance = 10;

    /// <summary>How far to either side of that point each soldier may appear.</summary>
    const float WalkSpread = 0.5f;

    /// <summary>Seconds between two soldiers.</summary>
    const double SoldierPause = 0.1;

    /// <summary>Seconds until the plane is overhead.</summary>
    const double PlaneSeconds = 2;

    // The height at which a parachute appears, how long it takes to come down, and how long it then fades
    const float DropHeight = 12;
    const double FallSeconds = 2.4;
    const double GoneSeconds = 0.4;

    /// <summary>Makes the squad appear a little short of the place and walk the rest.</summary>
    public IEnumerator<Wait> UnitWalkDrop(VillageUnitStats.UnitHolder holder, Vector3 worldPos, DropUnitButton squad)
    {
        for (var i = 0; i < holder.count; i++)
        {
            var x = worldPos.X + World.Dice.Between(-WalkSpread, WalkSpread) - WalkDistance;
            Land(holder, new(x, 0, worldPos.Z + World.Dice.Between(-WalkSpread, WalkSpread)), squad);
            yield return Wait.Seconds(SoldierPause);
        }
        Object.Destroy();
    }

    /// <summary>Sends a plane that drops one parachute after another.</summary>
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
            var position = worldPos + new Vector3(cells[at].x, 0, cells[at].y);
            cells.RemoveAt(at);
            // The tutorial's battles only go as planned if everyone starts from the same place
            DropParachute(holder, position, qz_tutorialmanager.isTutorialRunning ? worldPos : position, squad);
            yield return Wait.Seconds(SoldierPause);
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

    /// <param name="start">Where the soldier appears once the parachute is down.</param>
    void DropParachute(VillageUnitStats.UnitHolder holder, Vector3 position, Vector3 start, DropUnitButton squad)
    {
        var isHeavy = SpecUnit.GetSpecWithId(holder.unitSpecId).armour != Armour.Man;
        var template = isHeavy ? qz_bundlemanager.GetSafePrefab("Unit/Parachute_heavy") : TFGrid.prefabParachute;
        if (template?.Make<UnitCreate>(UnitBattle.unitContainner) is not { } parachute)
            return;
        parachute.unitHolder = holder;
        parachute.dub = squad;
        parachute.dropPosi = start;
        parachute.Object.Position = position;
        // Older versions of the game know no other parachute, and would end the replay here
        VillageUnitStats.RecordCarrier("Parachute_new", position);
        parachute.ComeDown();
    }

    /// <summary>Lets the parachute sink to the ground, where it releases the soldier and disappears.</summary>
    public void ComeDown()
    {
        SoundMng.inst.OrNull()?.Effect(open, 0, 100);
        World.Tweens.Position(Object).From(Object.Position + new Vector3(0, DropHeight, 0), FallSeconds, Ease.Linear).Then(TouchDown);
        Object.DestroyAfter(FallSeconds + GoneSeconds);
    }

    void TouchDown()
    {
        UnitDrop();
        World.Tweens.Colour(Object.Require<SpriteView>()).To(SkiaSharp.SKColors.White.WithAlpha(0), GoneSeconds);
    }
}
