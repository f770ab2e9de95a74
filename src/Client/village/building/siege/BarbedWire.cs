namespace Foothold.Client;

/// <summary>Barbed wire slows down all enemies, hurts soldiers and is torn by the first tank.</summary>
sealed class BarbedWire(Building wire)
{
    readonly List<Collider> inside = [];
    bool isTorn;

    public IEnumerator<Wait> Guard()
    {
        while (wire.health is { hasDestroyed: false } health)
        {
            if (wire.Get<BoxCollider>() is { } room)
                foreach (var one in wire.World.Space.InBox(wire.Object.Position + room.Centre, room.Size / 2, 1u << Layers.Unit, inside))
                    if (one.Object.Get<Health>() is { } foe && foe.IsFoeOf(health.team))
                        Affect(foe);
            if (inside.Count > 0 && wire.buildingSprite is { } body)
                wire.World.Tweens.Scale(body.Object).Shake(new(0.1f), 0.1);
            yield return Wait.Seconds(BattleRules.WireCheckInterval);
        }
    }

    void Affect(Health foe)
    {
        var unit = foe.Get<UnitBattle>();
        unit?.SetMoveSpeed((float)BattleRules.WireCheckInterval, BattleRules.WireSpeed);
        // Once the battle is over, the soldiers stand still and could no longer leave the wire
        if (foe.attribute == Health.Attribute.Man && !BattleState.Now.battleGameOver)
            unit?.AddDamagePer();
        if (foe.attribute != Health.Attribute.Tank || isTorn)
            return;
        isTorn = true;
        wire.CallAfter(BattleRules.WireTearSeconds, () => wire.Destroyed(true));
    }
}
