namespace Foothold.Rules;

/// <summary>Equipment that units and buildings wear.</summary>
public abstract class EquipmentTable
{
    public enum Status
    {
        UNKNOWN,
        def,
        defTrap,
        gasdamage,
        toMan,
        toAC,
        toTank,
        tosteel,
        unitSize,
        damageShot,
        hp,
        atkMinRange,
        atkMaxRange,
        moveSpeed,
        damageRange,
        addDamage,
        repair,
        increaseoutput,
    }

    public static Status StatusStrToEnum(string name) =>
        Enum.TryParse<Status>(name, out var status) && Enum.GetName(status) == name ? status : Status.UNKNOWN;
}
