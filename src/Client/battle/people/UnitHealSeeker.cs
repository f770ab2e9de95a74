namespace Foothold.Client;

/// <summary>Decides whom a medic looks after, and makes the medic follow that patient.</summary>
public sealed class UnitHealSeeker : Component
{
    /// <summary>How far from the patient a medic may stay, as a fraction of the medic's range.</summary>
    const float Aside = 0.6f;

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
        UnitBattle? other = null;
        foreach (var one in UnitBattle.Fighters)
        {
            if (one.health.hasDestroyed || one.health.team != parentUnit.health.team)
                continue;
            if (one == parentUnit || one.IsMedic)
                other ??= one;
            else if (one.hpPercentage < 1)
                wounded = Nearer(one, wounded);
            else if (!one.myMedic.Exists())
                free = Nearer(one, free);
            else
                other ??= one;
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
            return other?.health;
        Pair(free);
        return Follow(free);
    }

    UnitBattle Nearer(UnitBattle one, UnitBattle? than) => than is null || DistanceTo(one) < DistanceTo(than) ? one : than;

    float DistanceTo(UnitBattle one) => Vector3.DistanceSquared(one.Object.Position, Object.Position);

    void Pair(UnitBattle patient)
    {
        patient.myMedic = parentUnit;
        myPatient = patient;
    }

    /// <summary>Twelve medics shouldn't stand in one place: each keeps a different distance from their patient.</summary>
    Health Follow(UnitBattle patient)
    {
        if (parentUnit.targetHealth != patient.health)
        {
            var aside = World.Dice.InCircle() * parentUnit.atkMaxRange * Aside;
            parentUnit._randomRange = new(aside.X, 0, aside.Y);
        }
        return patient.health;
    }
}
