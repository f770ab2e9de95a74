using System.Globalization;

namespace Foothold.Client;

public abstract class SpecSkill : Rules.SpecSkill
{
    public new sealed class Info : Rules.SpecSkill.Info
    {
        public int shootNum;
        public int targetWall;
        public float targetRange;
        public float atkSpeed;
        public float damageRange;
        public float toMan;
        public float toTank;
        public float toAC;
        public float toConcrete;
        public float toWood;
        public float toAir;
        public float toSteel;
        public string? ammoId;
        public Weapon.WeaponType weaponType;
        public Weapon.ShootType shootType;
        public Weapon.TargetType targetType;
        public Weapon.DamageType damageType;
        public float[] damageShot;
        public float[] duration;
        public int[] costPenalty;

        public string Icon => string.Create(CultureInfo.InvariantCulture, $"btn_sk_{id:D2}");

        public Info(Json row)
            : base(row)
        {
            weaponType = row.Name<Weapon.WeaponType>("weaponType");
            shootType = row.Name<Weapon.ShootType>("shootType");
            targetType = row.Name<Weapon.TargetType>("targetType");
            damageType = row.Name<Weapon.DamageType>("damageType");
            shootNum = row["shootNum"].Int;
            targetRange = row["targetRange"].Float;
            targetWall = row["targetWall"].Int;
            ammoId = row.TextOrNone("ammoId");
            atkSpeed = row["atkSpeed"].Float;
            damageRange = row["damageRange"].Float;
            damageShot = row.Floats("damageShot");
            costPenalty = row.Ints("costPenalty");
            duration = row.Floats("duration");
            toMan = row["toMan"].Float;
            toTank = row["toTank"].Float;
            toAC = row["toAC"].Float;
            toConcrete = row["toconcrete"].Float;
            toWood = row["towood"].Float;
            toAir = row["toAir"].Float;
            toSteel = row["tosteel"].Float;
        }
    }

    static readonly SpecTable<Info[]> table = new("SpecSkill", json => TableReader.Rows(json, row => new Info(row)));

    public static void InitSpec() => _ = table.Content;

    public static Info[] GetSpec() => table.Content;

    public static int GetSpecCount() => table.Content.Length;

    public static Info GetSpecWithId(int specId) => Array.Find(table.Content, row => row.id == specId) ?? table.Content[0];

    public static Info GetSpecKey(SkillType type) =>
        Array.Find(table.Content, row => row.uniqueId?.Contains(type.ToString(), StringComparison.Ordinal) == true) ?? table.Content[0];

    public static Info? GetIdWithUniqueIdInfo(string uniqueId) => Array.Find(table.Content, row => row.uniqueId == uniqueId);

    public static int GetIdWithUniqueId(string uniqueId)
    {
        if (GetIdWithUniqueIdInfo(uniqueId) is { } row)
            return row.id;
        Log.Error($"SpecSkill - GetIdWithUniqueId( {uniqueId} ) is UNKNOWN");
        return -1;
    }
}
