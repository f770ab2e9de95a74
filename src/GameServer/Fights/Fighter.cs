using System.Numerics;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>One of those who land, or one of the guards.</summary>
sealed class Fighter(UnitRow row, int level, Outfit outfit, int slot, bool isGuard, Vector3 place, double ashore)
{
    public readonly UnitRow Row = row;
    public readonly int Level = Math.Clamp(level, 1, Math.Max(1, row.maxLevel));
    public readonly int Slot = slot;
    public readonly bool IsGuard = isGuard;
    public readonly Arms Arms = outfit.Arms;
    public readonly float Full = row.hp.At(Math.Max(1, level) - 1) * outfit.Health;
    public readonly float Speed = row.moveSpeed * Fighting.Pace * outfit.Speed;
    public readonly float Cover = outfit.Cover;

    /// <summary>When he sets foot on the beach.</summary>
    public readonly double Ashore = ashore;
    public float Health = row.hp.At(Math.Max(1, level) - 1) * outfit.Health;
    public float Told = 1;
    public Vector3 Place = place;

    /// <summary>Nobody stands where another one stands.</summary>
    public Vector3 Aside;

    /// <summary>The corner that he walks to.</summary>
    public Vector3? Corner;
    public House? Aim;

    /// <summary>Whom he shoots at; for a medic whoever he looks after.</summary>
    public Fighter? Foe;

    /// <summary>The last medic who came for him.</summary>
    public Fighter? Medic;

    /// <summary>The number that the film calls him by; -1 before he is there.</summary>
    public int Number = -1;
    public int Magazine = outfit.Arms.Salvo;
    public double Look;
    public double Ready;

    /// <summary>From then on he may walk again: who only reloads does it on his way.</summary>
    public double Free;

    /// <summary>Back in his boat.</summary>
    public bool IsGone;

    public bool Lives => Health > 0 && !IsGone;
    public bool IsThere => Number >= 0 && Lives;

    public float To(Vector3 other) => Vector3.Distance(Place, other);
}
