namespace Foothold.Client.pell;

/// <summary>What the small turrets of a tank fire with.</summary>
public static partial class SpecSubWeapon
{
    public sealed class Info
    {
        public int id;
        public int unit_id;
        public int shootNum;
        public int targetWall;
        public Weapon.WeaponType weaponType;
        public Weapon.ShootType shootType;
        public Weapon.TargetType targetType;
        public Weapon.DamageType damageType;
        public float targetRange;
        public float atkSpeed;
        public float atkMaxRange;
        public float atkMinRange;
        public float damageRange;
        public float attackDelay;
        public float toMan;
        public float toTank;
        public float toAC;
        public float toConcrete;
        public float toWood;
        public float tosteel;
        public SpecSubWeaponLevel.Info? levelInfo;

        public Info(Json row)
        {
            id = row["id"].Int;
            unit_id = row["unit_id"].Int;
            shootNum = row["shootNum"].Int;
            targetWall = row["targetWall"].Int;
            weaponType = row.Name<Weapon.WeaponType>("weaponType");
            shootType = row.Name<Weapon.ShootType>("shootType");
            targetType = row.Name<Weapon.TargetType>("targetType");
            damageType = row.Name<Weapon.DamageType>("damageType");
            // Whole seconds: with less, the shots of a burst follow each other at once
            targetRange = row["targetRange"].Float;
            atkSpeed = (int)row["atkSpeed"].Float;
            atkMaxRange = row["atkMaxRange"].Float;
            atkMinRange = row["atkMinRange"].Float;
            damageRange = row["damageRange"].Float;
            attackDelay = row["attackDelay"].Float;
            toMan = row["toMan"].Float;
            toTank = row["toTank"].Float;
            toAC = row["toAC"].Float;
            toConcrete = row["toconcrete"].Float;
            toWood = row["towood"].Float;
            tosteel = row["tosteel"].Float;
            levelInfo = SpecSubWeaponLevel.GetInfo(id);
            if (levelInfo is null)
                Log.Error("SpecSubWeaponLevel 정보가 없음..");
        }
    }

    static readonly SpecTable<Dictionary<int, Info>> table = new(
        "SpecUnitSubWeapon",
        json =>
        {
            var rows = new Dictionary<int, Info>();
            // The first row of a unit counts
            foreach (var row in json)
                if (!rows.ContainsKey(row["unit_id"].Int))
                    rows.Add(row["unit_id"].Int, new(row));
            return rows;
        }
    );

    public static Info? GetInfo(int uid) => table.Content.GetValueOrDefault(uid);
}
