using static Foothold.Rules.EquipmentTable;

namespace Foothold.Rules;

/// <summary>A piece of equipment for units or buildings, with arrays for its levels.</summary>
public class EquipmentRow
{
    public int id;
    public int maxlv;
    public int grade;
    public int overlap;
    public int upgrade_parts;
    public int synth_gold;
    public int synthable;
    public int after_synth_id;
    public int synth_need_count;
    public string? _base;
    public string? subbase;
    public string? name;
    public string? type;
    public string? icon_name;
    public string status_A = "";
    public string status_B = "";
    public string status_C = "";
    public string desc = "";
    public int[] subbase_arr;

    // Three groups of values, A to C; the values in a group grow at the same rate
    public List<string[]> statusList = [];
    public List<Status[]> statusEnumList = [];

    // With one entry per level
    public int[] cost;
    public int[] parts_num;
    public float[] val_status_A;
    public float[] val_status_B;
    public float[] val_status_C;
    public List<float[]> val_statusList;

    /// <summary>Whether the level columns have the wrong number of entries. If so, all of them count as zeros.</summary>
    public bool IsBroken { get; }

    public EquipmentRow(Json row)
    {
        id = row["id"].Int;
        _base = row.TextOrNull("base");
        subbase = row.TextOrNull("subbase");
        name = row.TextOrNull("name");
        maxlv = row["maxlv"].Int;
        type = row.TextOrNull("type");
        grade = row["grade"].Int;
        overlap = row["overlap"].Int;
        icon_name = row.TextOrNull("icon_name");
        status_A = row["status_A"].Text;
        status_B = row["status_B"].Text;
        status_C = row["status_C"].Text;
        foreach (var key in (string[])["status_A", "status_B", "status_C"])
            statusList.Add(row.Has(key) ? row[key].Text.Split('|') : []);
        foreach (var group in statusList)
            statusEnumList.Add([.. group.Select(StatusStrToEnum)]);
        upgrade_parts = row["upgrade_parts"].Int;
        synth_gold = row["synth_gold"].Int;
        synthable = row["synthable"].Int;
        after_synth_id = row["after_synth_id"].Int;
        synth_need_count = row["synth_need_count"].Int;
        desc = row["desc"].Text;
        cost = row.Ints("cost");
        parts_num = row.Ints("parts_num");
        val_statusList =
        [
            val_status_A = row.Floats("val_status_A"),
            val_status_B = row.Floats("val_status_B"),
            val_status_C = row.Floats("val_status_C"),
        ];
        if (cost.Length != maxlv || parts_num.Length != maxlv || val_statusList.Exists(values => values.Length != maxlv))
        {
            IsBroken = true;
            foreach (var values in (Array[])[cost, parts_num, val_status_A, val_status_B, val_status_C])
                Array.Clear(values);
        }
        subbase_arr = subbase == "all" ? [] : TableReader.Split(subbase ?? throw new FormatException($"Equipment {id} has no subbase."));
    }

    /// <summary>How much the piece adds to a value at a level.</summary>
    public float ValueOf(Status status, int level)
    {
        var sum = 0f;
        for (var group = 0; group < statusEnumList.Count; group++)
            if (level >= 1 && level <= val_statusList[group].Length && statusEnumList[group].Contains(status))
                sum += val_statusList[group][level - 1];
        return sum;
    }

    public bool SubbaseMatch(int spec_unit_id) => subbase_arr.Length == 0 || subbase_arr.Contains(spec_unit_id);
}
