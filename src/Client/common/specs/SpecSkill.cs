using System.Globalization;

namespace Foothold.Client;

public abstract class SpecSkill : Rules.SpecSkill
{
    public new sealed class Info : Rules.SpecSkill.Info
    {
        public int shootNum, targetWall;
        public float targetRange, atkSpeed, damageRange, toMan, toTank, toAC, toConcrete, toWood, toAir, toSteel;
        public string? ammoId;
        public Weapon.WeaponType weaponType;
        public Weapon.ShootType shootType;
        public Weapon.TargetType targetType;
        public Weapon.DamageType damageType;
        public float[] damageShot, duration;
        public int[] costPenalty;

        public string Icon => string.Create(CultureInfo.InvariantCulture, $"btn_sk_{id:D2}");

        public Info(Json row) : base(row)
        {
            (weaponType, shootType, targetType, damageType) = (row.Name<Weapon.WeaponType>("weaponType"), row.Name<Weapon.ShootType>("shootType"), row.Name<Weapon.TargetType>("targetType"), row.Name<Weapon.DamageType>("damageType"));
            (shootNum, targetRange, targetWall, ammoId) = (row["shootNum"].Int, row["targetRange"].Float, row["targetWall"].Int, row.TextOrNone("ammoId"));
            (atkSpeed, damageRange, damageShot, costPenalty, duration) = (row["atkSpeed"].Float, row["damageRange"].Float, row.Floats("damageShot"), row.Ints("costPenalty"), row.Floats("duration"));
            (toMan, toTank, toAC, toConcrete, toWood, toAir, toSteel) = (row["toMan"].Float, row["toTank"].Float, row["toAC"].Float, row["toconcrete"].Float, row["towood"].Float, row["toAir"].Float, row["tosteel"].Float);
        }
    }

    static readonly SpecTable<Info[]> table = new("SpecSkill", json => TableReader.Rows(json, row => new Info(row)));

    public static void InitSpec() => _ = table.Content;
    public static Info[] GetSpec() => table.Content;
    public static int GetSpecCount() => table.Content.Length;
    public static Info GetSpecWithId(int specId) => Array.Find(table.Content, row => row.id == specId) ?? table.Content[0];
    public static Info GetSpecKey(SkillType type) => Array.Find(table.Content, row => row.uniqueId?.Contains(type.ToString(), StringComparison.Ordinal) == true) ?? table.Content[0];
    public static Info? GetIdWithUniqueIdInfo(string uniqueId) => Array.Find(table.Content, row => row.uniqueId == uniqueId);

    public static int GetIdWithUniqueId(string uniqueId)
    {
        if (GetIdWithUniqueIdInfo(uniqueId) is { } row) return row.id;
        Log.Error($"SpecSkill - GetIdWithUniqueId( {uniqueId} ) is UNKNOWN");
        return -1;
    }
}
