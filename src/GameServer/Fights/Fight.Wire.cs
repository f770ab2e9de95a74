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
            if (!fighter.IsThere)
                continue;
            // Those who were free and haven't moved since still are
            if (fighter.IsInWire || fighter.Position != fighter.FreePosition)
                inDanger.Add(fighter);
            fighter.IsInWire = false;
            fighter.FreePosition = fighter.Position;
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
