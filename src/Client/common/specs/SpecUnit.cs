namespace Foothold.Client;

public abstract class SpecUnit : Rules.SpecUnit
{
    public new sealed class Info : Rules.SpecUnit.Info
    {
        public float moveSpeed;
        public float targetRange;
        public float atkSpeed;
        public float atkMaxRange;
        public float atkMinRange;
        public float damageRange;
        public float atkDelay;
        public float toMan;
        public float toTank;
        public float toAC;
        public float toConcrete;
        public float toWood;
        public float toAir;
        public float tosteel;
        public int shootNum;
        public int targetWall;
        public string? ammoId;
        public Weapon.WeaponType weaponType;
        public Weapon.ShootType shootType;
        public Weapon.TargetType targetType;
        public Weapon.DamageType damageType;
        public float[] dps;
        public float[] damageShot;
        public float[] addDamage;
        public float[] addDamageTime;

        public Info(Json row)
            : base(row)
        {
            weaponType = row.Name<Weapon.WeaponType>("weaponType");
            shootType = row.Name<Weapon.ShootType>("shootType");
            targetType = row.Name<Weapon.TargetType>("targetType");
            damageType = row.Name<Weapon.DamageType>("damageType");
            moveSpeed = row["moveSpeed"].Float;
            shootNum = row["shootNum"].Int;
            targetRange = row["targetRange"].Float;
            targetWall = row["targetWall"].Int;
            ammoId = row.TextOrNone("ammoId");
            atkSpeed = row["atkSpeed"].Float;
            atkMaxRange = row["atkMaxRange"].Float;
            atkMinRange = row["atkMinRange"].Float;
            damageRange = row["damageRange"].Float;
            atkDelay = row["attackDelay"].Float;
            toMan = row["toMan"].Float;
            toTank = row["toTank"].Float;
            toAC = row["toAC"].Float;
            toConcrete = row["toconcrete"].Float;
            toWood = row["towood"].Float;
            toAir = row["toAir"].Float;
            tosteel = row["tosteel"].Float;
            dps = row.Floats("dps", maxLevel);
            damageShot = row.Floats("damageShot", maxLevel);
            addDamage = row.Floats("addDamage", maxLevel);
            addDamageTime = row.Floats("addDamageTime", maxLevel);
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
