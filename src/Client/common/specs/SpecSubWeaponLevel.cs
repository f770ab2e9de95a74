namespace Foothold.Client.pell;

/// <summary>The strength of the small turrets of tanks, level by level.</summary>
public static partial class SpecSubWeaponLevel
{
    public sealed record LevelInfo(float dps, float atk_Speed, float damage_Shot, float add_Damage, float add_Damage_Time);

    public sealed class Info
    {
        public readonly Dictionary<int, LevelInfo> lv_info = [];
    }

    static readonly SpecTable<Dictionary<int, Info>> table = new(
        "SpecUnitSubWeaponLevel",
        json =>
        {
            var rows = new Dictionary<int, Info>();
            foreach (var row in json)
            {
                if (!rows.TryGetValue(row["id"].Int, out var weapon))
                    rows[row["id"].Int] = weapon = new();
                weapon.lv_info.TryAdd(
                    row["Level"].Int,
                    new(
                        row["DPS"].Float,
                        row["ATK_Speed(sec)"].Float,
                        row["Damage_Shot"].Float,
                        row["Add_Damage"].Float,
                        row["Add_Damage_Time"].Float
                    )
                );
            }
            return rows;
        }
    );

    public static Info? GetInfo(int id) => table.Content.GetValueOrDefault(id);
}
