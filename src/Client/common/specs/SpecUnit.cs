namespace Foothold.Client;

public abstract class SpecUnit : Rules.SpecUnit
{
    public new sealed class Info : Rules.SpecUnit.Info
    {
        public float moveSpeed, targetRange, atkSpeed, atkMaxRange, atkMinRange, damageRange, atkDelay, toMan, toTank, toAC, toConcrete, toWood, toAir, tosteel;
        public int shootNum, targetWall;
        public string? ammoId;
        public Weapon.WeaponType weaponType;
        public Weapon.ShootType shootType;
        public Weapon.TargetType targetType;
        public Weapon.DamageType damageType;
        public float[] dps, damageShot, addDamage, addDamageTime;

        public Info(Json row) : base(row)
        {
            (weaponType, shootType, targetType, damageType) = (row.Name<Weapon.WeaponType>("weaponType"), row.Name<Weapon.ShootType>("shootType"), row.Name<Weapon.TargetType>("targetType"), row.Name<Weapon.DamageType>("damageType"));
            (moveSpeed, shootNum, targetRange, targetWall, ammoId) = (row["moveSpeed"].Float, row["shootNum"].Int, row["targetRange"].Float, row["targetWall"].Int, row.TextOrNone("ammoId"));
            (atkSpeed, atkMaxRange, atkMinRange, damageRange, atkDelay) = (row["atkSpeed"].Float, row["atkMaxRange"].Float, row["atkMinRange"].Float, row["damageRange"].Float, row["attackDelay"].Float);
            (toMan, toTank, toAC, toConcrete, toWood, toAir, tosteel) = (row["toMan"].Float, row["toTank"].Float, row["toAC"].Float, row["toconcrete"].Float, row["towood"].Float, row["toAir"].Float, row["tosteel"].Float);
            (dps, damageShot, addDamage, addDamageTime) = (row.Floats("dps", maxLevel), row.Floats("damageShot", maxLevel), row.Floats("addDamage", maxLevel), row.Floats("addDamageTime", maxLevel));
        }
    }

    static readonly SpecTable<Info[]> table = new("SpecUnit", json => TableReader.Rows(json, row => new Info(row)));

    public static int totalUnitCount => table.Content.Length;
    public static void InitSpec() => _ = table.Content;
    public static Info[] GetAllSpecs() => table.Content;
    public static Info[] GetSpec(string nation) => table.Content;

    /// <summary>The first row stands in for an unknown unit.</summary>
    public static Info GetSpecWithId(int specId) => Array.Find(table.Content, row => row.id == specId) ?? table.Content[0];
}
