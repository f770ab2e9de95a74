using System.Numerics;
using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Barbed wire slows down all raiders, hurts soldiers and is torn by the first tank.</summary>
sealed partial class Fight
{
    /// <summary>The barbed wire that still stands.</summary>
    readonly List<TargetBuilding> wires = [];

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void CheckWires()
    {
        foreach (var fighter in raiders)
            fighter.IsInWire = false;
        for (var i = wires.Count - 1; i >= 0; i--)
        {
            var wire = wires[i];
            foreach (var fighter in raiders)
                if (fighter.IsThere && IsCaught(fighter.Position - wire.Position, wire.Row.cells, fighter.Radius))
                    Catch(wire, fighter);
            if (clock < wire.TearsAt)
                continue;
            wires.RemoveAt(i);
            Fall(wire);
        }
    }

    static bool IsCaught(Vector3 offset, Footprint cells, float radius) =>
        MathF.Abs(offset.X) < cells.Width / 2f + radius && MathF.Abs(offset.Z) < cells.Depth / 2f + radius;

    void Catch(TargetBuilding wire, Fighter fighter)
    {
        fighter.IsInWire = true;
        if (fighter.Row.armour == Armour.Man)
            Wound(fighter, fighter.MaxHealth * BattleRules.WireLoss);
        else if (fighter.Row.armour == Armour.Tank)
            wire.TearsAt = Math.Min(wire.TearsAt, clock + BattleRules.WireTearSeconds);
    }
}
