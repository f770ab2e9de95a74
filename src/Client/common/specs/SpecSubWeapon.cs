namespace Foothold.Client.pell;

/// <summary>The weapons in the small turrets of tanks.</summary>
public static partial class SpecSubWeapon
{
    public sealed class Info : ArmedRow
    {
        public int id;
        public int unit_id;
        public SpecSubWeaponLevel.Info? levelInfo;

        public float attackDelay => atkDelay;
        public float tosteel => toSteel;

        public Info(Json row)
        {
            id = row["id"].Int;
            unit_id = row["unit_id"].Int;
            ReadWeapon(row, 0);
            // Rounded down to whole seconds: below one, the shots of a burst follow each other at once
            atkSpeed = (int)atkSpeed;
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
            // If a unit has several rows, the first one counts
            foreach (var row in json)
                if (!rows.ContainsKey(row["unit_id"].Int))
                    rows.Add(row["unit_id"].Int, new(row));
            return rows;
        }
    );

    public static Info? GetInfo(int uid) => table.Content.GetValueOrDefault(uid);
}
