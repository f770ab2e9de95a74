namespace Foothold.Rules;

/// <summary>What buildings, units and skills have in common: a weapon.</summary>
public abstract class ArmedRow
{
    /// <summary>The armour of the unit or building itself.</summary>
    public Armour armour;
    public WeaponType weaponType;
    public ShootType shootType;
    public TargetType targetType;
    public DamageType damageType;
    public int shootNum;

    /// <summary>For a mine, 2 means that people can step on it safely.</summary>
    public int targetWall;

    /// <summary>Whether this is a mine that only vehicles trigger, and not people.</summary>
    public bool SparesMen => targetWall == 2;
    public float targetRange;
    public float atkSpeed;
    public float atkMaxRange;
    public float atkMinRange;
    public float damageRange;

    /// <summary>The seconds between two salvos.</summary>
    public float atkDelay;
    public float toMan;
    public float toTank;
    public float toAC;
    public float toConcrete;
    public float toWood;
    public float toAir;
    public float toSteel;

    public string? ammoId;
    public float[] dps = [];
    public float[] damageShot = [];
    public float[] addDamage = [];
    public float[] addDamageTime = [];

    protected void ReadWeapon(Json row, int levels)
    {
        weaponType = row.EnumOf<WeaponType>("weaponType");
        shootType = row.EnumOf<ShootType>("shootType");
        targetType = row.EnumOf<TargetType>("targetType");
        damageType = row.EnumOf<DamageType>("damageType");
        ReadFigures(row, levels);
    }

    /// <summary>Reads the values of a weapon that even mines have.</summary>
    protected void ReadFigures(Json row, int levels)
    {
        shootNum = row["shootNum"].Int;
        targetWall = row["targetWall"].Int;
        targetRange = row["targetRange"].Float;
        atkSpeed = row["atkSpeed"].Float;
        atkMaxRange = row["atkMaxRange"].Float;
        atkMinRange = row["atkMinRange"].Float;
        damageRange = row["damageRange"].Float;
        // Units and buildings use different names for this column
        atkDelay = row["attackDelay"].Float + row["atkDelay"].Float;
        toMan = row["toMan"].Float;
        toTank = row["toTank"].Float;
        toAC = row["toAC"].Float;
        toConcrete = row["toconcrete"].Float;
        toWood = row["towood"].Float;
        toAir = row["toAir"].Float;
        toSteel = row["tosteel"].Float;
        ammoId = row.TextOrNull("ammoId");
        dps = row.Floats("dps", levels);
        damageShot = row.Floats("damageShot", levels);
        addDamage = row.Floats("addDamage", levels);
        addDamageTime = row.Floats("addDamageTime", levels);
    }
}
