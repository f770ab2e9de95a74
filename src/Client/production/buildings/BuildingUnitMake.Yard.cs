namespace Foothold.Client;

/// <summary>The guards around their post. At home they stroll; when the base is attacked, they fight.</summary>
public sealed partial class BuildingUnitMake
{
    /// <summary>
    /// The distance of the first line in front of the post's centre. At home, guards stand in lines behind the barrier.
    /// </summary>
    const float FirstLine = 1.35f;

    /// <summary>The distance from the centre to the start of a line.</summary>
    const float LineStart = 0.8f;

    /// <summary>The length of a line.</summary>
    const float LineLength = 1.7f;

    /// <summary>The distance between two guards, in multiples of their radius.</summary>
    const float GuardSpacing = 1.4f;

    /// <summary>Places new guards one by one.</summary>
    Routine? placing;

    /// <summary>The kind of unit that was placed last.</summary>
    public int unitIdx = -1;

    /// <param name="isMine">True for the player's own garrison.</param>
    public void SetYardUnits(bool isMine)
    {
        var record = Building.infoJson!;
        var hasUnits = record.Has("holding_unit_id") && record.GarrisonType >= 0;
        if (!hasUnits || record.Level < 1)
            return;
        var squad = UserData.instance!.MakeUnitHolder(record, isMine);
        placing?.Stop();
        placing = Run(IsGuardPost ? PlaceGuards(squad, isMine) : FillYard(squad));
    }

    bool IsGuardPost => Building.specBldInfo!.ex_type == SpecBuilding.exType.DUB;

    IEnumerator<Wait> PlaceGuards(VillageUnitStats.UnitHolder squad, bool isMine)
    {
        // Guards already there keep strolling when new ones arrive
        if (unitIdx != squad.unitSpecId || yardUnits.Count > squad.count)
            RemoveYardUnits();
        unitIdx = squad.unitSpecId;
        if (squad.originalCount == 0 || TFGrid.GetUnitPrefab(squad.unitSpecId) is not { } template)
            yield break;
        // The guards have to be able to walk between their tents
        if (Building.navObstacle is { } walls)
            walls.Enabled = false;
        while (yardUnits.Count < squad.count)
        {
            var guard = template.Make<UnitBattle>(UnitBattle.unitContainner);
            var aside = TFGrid.gridMyVill
                ? InLine(yardUnits.Count, GuardSpacing * guard.villageRadius)
                : new(Between(Building.boundMin.X, Building.boundMax.X), 0, Between(Building.boundMin.Y, Building.boundMax.Y));
            guard.Object.Position = Object.Position + aside;
            if (!isMine)
                guard.health.team = Health.Team.B;
            guard.Init(squad);
            yardUnits.Add(guard.Object);
            if (!TFGrid.gridMyVill)
                guard.StartBattle(null);
            else
            {
                guard.NormalMove(aside, Building);
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>The position of a guard at home, where they stand in lines so that the player can count them.</summary>
    Vector3 InLine(int number, float spacing)
    {
        var (row, place) = Math.DivRem(number, 1 + (int)(LineLength / spacing));
        return Building.Middle + new Vector3(row * spacing - FirstLine, 0, LineStart - place * spacing);
    }

    /// <summary>A random whole number in the range; the lower bound if the range contains none.</summary>
    int Between(float low, float high) => (int)high > (int)low ? World.Dice.Between((int)low, (int)high) : (int)low;
}
