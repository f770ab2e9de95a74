using System.Numerics;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>One of the attackers or one of the guards.</summary>
sealed class Fighter(UnitRow row, UnitStats stats, int slot, bool isGuard, Vector3 position, double ashore)
{
    public readonly UnitRow Row = row;
    public readonly UnitStats Stats = stats;
    public readonly WeaponStats Weapon = stats.Weapon;
    public readonly int Slot = slot;
    public readonly bool IsGuard = isGuard;
    public readonly bool Heals = stats.Weapon.Type == WeaponType.Heal;
    public readonly bool Stuns = stats.Weapon.Type == WeaponType.Stun;
    public readonly float MaxHealth = stats.Health;
    public readonly float Radius = BattleRules.RadiusOf(row.armour);

    public readonly float Spacing = BattleRules.SpacingOf(row.armour);

    /// <summary>When the fighter lands on the beach.</summary>
    public readonly double AshoreAt = ashore;
    public float Health = stats.Health;
    public float ReportedHealth = 1;
    public Vector3 Position = position;

    /// <summary>Where a guard returns to when there is nobody to fight.</summary>
    public readonly Vector3 Post = position;

    /// <summary>The fighter's own offset, so that no two stand in the same place.</summary>
    public Vector3 Offset;

    /// <summary>How far beside the middle of the squad's path the fighter walks.</summary>
    public float Lane;

    /// <summary>The next corner on the fighter's path; null while they stand still.</summary>
    public Vector3? Corner;

    /// <summary>Whether the fighter has stopped, perhaps to fire.</summary>
    public bool Stands = true;

    /// <summary>Until then others still push the fighter aside.</summary>
    public double SettledAt;
    public TargetBuilding? Aim;

    /// <summary>The target; for a medic, the patient.</summary>
    public Fighter? Foe;

    /// <summary>The last medic who helped the fighter.</summary>
    public Fighter? Medic;

    /// <summary>The fighter's number in the replay; -1 before they appear.</summary>
    public int Number = -1;
    public int Magazine = row.shootNum;
    public double NextLook;
    public double Ready;

    /// <summary>When the fighter may walk again after a shot. Reloading continues on the way.</summary>
    public double FreeAt;

    /// <summary>Until then the fighter neither moves nor fires nor looks for a target.</summary>
    public double StunnedUntil;

    /// <summary>Whether barbed wire slows the fighter down at the moment.</summary>
    public bool IsInWire;

    /// <summary>Whether the fighter is back in their boat.</summary>
    public bool IsGone;

    public bool Lives => Health > 0 && !IsGone;
    public bool IsThere => Number >= 0 && Lives;

    public float To(Vector3 other) => Vector3.Distance(Position, other);
}
