namespace Foothold.Client;

/// <summary>Tells a medic whom he looks after. Wherever they are, he walks there.</summary>
public sealed class UnitHealSeeker : Component
{
    /// <summary>So far from whom he follows he may keep, as a part of his range.</summary>
    const float Aside = 0.6f;

    UnitBattle parentUnit = null!;
    UnitBattle? myPatient;

    protected override void OnCreated() => parentUnit = Object.Need<UnitBattle>();

    public void Forget() => myPatient = null;

    /// <summary>First the wounded; then everybody has a medic behind him, as long as there are enough.</summary>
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

    /// <summary>Twelve medics don't stand in one place: each keeps his own distance from whom he follows.</summary>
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
