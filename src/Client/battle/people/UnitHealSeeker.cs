namespace Foothold.Client;

/// <summary>Decides whom a medic looks after, and makes the medic follow that patient.</summary>
public sealed class UnitHealSeeker : Component
{
    UnitBattle parentUnit = null!;
    UnitBattle? myPatient;

    protected override void OnCreated() => parentUnit = Object.Require<UnitBattle>();

    public void Forget() => myPatient = null;

    /// <summary>
    /// Finds the nearest wounded unit. If there is none, every fighter gets a medic of their own, as long as there are enough.
    /// </summary>
    public Health? FindNearest()
    {
        UnitBattle? wounded = null;
        UnitBattle? free = null;
        UnitBattle? fallback = null;
        foreach (var unit in UnitBattle.Fighters)
        {
            if (unit.health.hasDestroyed || unit.health.team != parentUnit.health.team)
                continue;
            if (unit == parentUnit || unit.IsMedic)
                fallback ??= unit;
            else if (unit.hpPercentage < 1)
                wounded = Nearer(unit, wounded);
            else if (!unit.myMedic.Exists())
                free = Nearer(unit, free);
            else
                fallback ??= unit;
        }
        if (wounded is not null)
        {
            parentUnit.positionChange = true;
            if (myPatient.Exists() && myPatient.hpPercentage >= 1)
                myPatient.myMedic = null;
            if (!wounded.myMedic.Exists())
                Pair(wounded);
            return Follow(wounded);
        }
        if (myPatient is { IsDestroyed: false, isDead: false })
            return Follow(myPatient);
        if (free is null)
            return fallback?.health;
        Pair(free);
        return Follow(free);
    }

    UnitBattle Nearer(UnitBattle unit, UnitBattle? than) => than is null || DistanceTo(unit) < DistanceTo(than) ? unit : than;

    float DistanceTo(UnitBattle unit) => Vector3.DistanceSquared(unit.Object.Position, Object.Position);

    void Pair(UnitBattle patient)
    {
        patient.myMedic = parentUnit;
        myPatient = patient;
    }

    /// <summary>Follows a patient. Each medic keeps a different distance, so that they don't all stand in one place.</summary>
    Health Follow(UnitBattle patient)
    {
        if (parentUnit.targetHealth != patient.health)
        {
            var aside = World.Dice.InCircle() * parentUnit.atkMaxRange * BattleRules.FollowDistance;
            parentUnit._randomRange = new(aside.X, 0, aside.Y);
        }
        return patient.health;
    }
}
