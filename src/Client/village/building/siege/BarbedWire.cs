namespace Foothold.Client;

/// <summary>Wire slows everyone down, hurts soldiers and gives way to the first tank.</summary>
sealed class BarbedWire(Building wire)
{
    const double LookSeconds = 0.1;
    const double TearSeconds = 1;
    const float Slowed = 0.5f;

    readonly List<Collider> inside = [];
    bool isTorn;

    public IEnumerator<Wait> Guard()
    {
        while (wire.health is { hasDestroyed: false } health)
        {
            if (wire.Get<BoxCollider>() is { } room)
                foreach (var one in wire.World.Space.InBox(wire.Object.Position + room.Centre, room.Size / 2, 1u << Layers.Unit, inside))
                    if (one.Object.Get<Health>() is { } foe && foe.IsFoeOf(health.team))
                        Hold(foe);
            if (inside.Count > 0 && wire.buildingSprite is { } body)
                wire.World.Tweens.Scale(body.Object).Shake(new(0.1f), 0.1);
            yield return Wait.Seconds(LookSeconds);
        }
    }

    void Hold(Health foe)
    {
        var unit = foe.Get<UnitBattle>();
        unit?.SetMoveSpeed((float)LookSeconds, Slowed);
        if (foe.attribute == Health.Attribute.Man)
            unit?.AddDamagePer();
        if (foe.attribute != Health.Attribute.Tank || isTorn)
            return;
        isTorn = true;
        wire.CallAfter(TearSeconds, () => wire.Destroyed(true));
    }
}
