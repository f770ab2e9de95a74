namespace Foothold.Client.pell;

/// <summary>What the small turrets of a tank fire with.</summary>
public static class SpecSubWeapon
{
    public sealed class Info
    {
        public int id, unit_id, shootNum, targetWall;
        public Weapon.WeaponType weaponType;
        public Weapon.ShootType shootType;
        public Weapon.TargetType targetType;
        public Weapon.DamageType damageType;
        public float targetRange, atkSpeed, atkMaxRange, atkMinRange, damageRange, attackDelay, toMan, toTank, toAC, toConcrete, toWood, tosteel;
        public SpecSubWeaponLevel.Info? levelInfo;

        public Info(Json row)
        {
            (id, unit_id, shootNum, targetWall) = (row["id"].Int, row["unit_id"].Int, row["shootNum"].Int, row["targetWall"].Int);
            (weaponType, shootType, targetType, damageType) = (row.Name<Weapon.WeaponType>("weaponType"), row.Name<Weapon.ShootType>("shootType"), row.Name<Weapon.TargetType>("targetType"), row.Name<Weapon.DamageType>("damageType"));
            // Whole seconds: with less, the shots of a burst follow each other at once
            (targetRange, atkSpeed, atkMaxRange, atkMinRange, damageRange, attackDelay) = (row["targetRange"].Float, (int)row["atkSpeed"].Float, row["atkMaxRange"].Float, row["atkMinRange"].Float, row["damageRange"].Float, row["attackDelay"].Float);
            (toMan, toTank, toAC, toConcrete, toWood, tosteel) = (row["toMan"].Float, row["toTank"].Float, row["toAC"].Float, row["toconcrete"].Float, row["towood"].Float, row["tosteel"].Float);
            levelInfo = SpecSubWeaponLevel.GetInfo(id);
            if (levelInfo is null) Log.Error("SpecSubWeaponLevel 정보가 없음..");
        }
    }

    static readonly SpecTable<Dictionary<int, Info>> table = new("SpecUnitSubWeapon", json =>
    {
        var rows = new Dictionary<int, Info>();
        // The first row of a unit counts
        foreach (var row in json)
            if (!rows.ContainsKey(row["unit_id"].Int)) rows.Add(row["unit_id"].Int, new(row));
        return rows;
    });

    public static void InitSpec() => _ = table.Content;
    public static Dictionary<int, Info> GetInfo() => table.Content;
    public static Info? GetInfo(int uid) => table.Content.GetValueOrDefault(uid);
}
