using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Barbed wire slows down all raiders, hurts soldiers and is torn by the first tank.</summary>
sealed partial class Fight
{
    /// <summary>The barbed wire that still stands.</summary>
    readonly List<TargetBuilding> wires = [];

    /// <summary>The raiders who may be caught at the moment.</summary>
    readonly List<Fighter> inDanger = [];

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void CheckWires()
    {
        inDanger.Clear();
        foreach (var fighter in raiders)
        {
            fighter.IsInWire = false;
            if (fighter.IsThere && ground.HasWireNear(fighter.Position))
                inDanger.Add(fighter);
        }
        for (var i = wires.Count - 1; i >= 0; i--)
        {
            var wire = wires[i];
            var (x, z) = (wire.Position.X, wire.Position.Z);
            var (toSide, toEnd) = (wire.Row.cells.Width / 2f, wire.Row.cells.Depth / 2f);
            foreach (var fighter in inDanger)
                if (
                    MathF.Abs(fighter.Position.X - x) < toSide + fighter.Radius
                    && MathF.Abs(fighter.Position.Z - z) < toEnd + fighter.Radius
                    && fighter.IsThere
                )
                    Catch(wire, fighter);
            if (clock < wire.TearsAt)
                continue;
            wires.RemoveAt(i);
            Fall(wire);
        }
    }

    void Catch(TargetBuilding wire, Fighter fighter)
    {
        fighter.IsInWire = true;
        if (fighter.Row.armour == Armour.Man)
            Wound(fighter, fighter.MaxHealth * BattleRules.WireLoss);
        else if (fighter.Row.armour == Armour.Tank)
            wire.TearsAt = Math.Min(wire.TearsAt, clock + BattleRules.WireTearSeconds);
    }
}
