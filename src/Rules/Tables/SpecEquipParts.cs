namespace Foothold.Rules;

/// <summary>Equipment that units and buildings wear.</summary>
public abstract class SpecEquipParts
{
    public enum Status
    {
        UNKNOWN, def, defTrap, gasdamage, toMan, toAC, toTank, tosteel, unitSize, damageShot, hp, atkMinRange, atkMaxRange, moveSpeed, damageRange, addDamage, repair, increaseoutput,
    }

    /// <summary>As texts: by these a building's record says what it wears.</summary>
    public const string
        C_def = nameof(Status.def), C_defTrap = nameof(Status.defTrap), C_gasdamage = nameof(Status.gasdamage), C_toMan = nameof(Status.toMan), C_toAC = nameof(Status.toAC),
        C_toTank = nameof(Status.toTank), C_tosteel = nameof(Status.tosteel), C_unitSize = nameof(Status.unitSize), C_damageShot = nameof(Status.damageShot), C_hp = nameof(Status.hp),
        C_atkMinRange = nameof(Status.atkMinRange), C_atkMaxRange = nameof(Status.atkMaxRange), C_moveSpeed = nameof(Status.moveSpeed), C_damageRange = nameof(Status.damageRange),
        C_addDamage = nameof(Status.addDamage), C_repair = nameof(Status.repair), C_increaseoutput = nameof(Status.increaseoutput);

    public static Status StatusStrToEnum(string name) => Enum.TryParse<Status>(name, out var status) && Enum.GetName(status) == name ? status : Status.UNKNOWN;

    public class Info
    {
        public int id, maxlv, grade, overlap, upgrade_parts, synth_gold, synthable, after_synth_id, synth_need_count;
        public string? _base, subbase, name, type, icon_name;
        public string status_A = "", status_B = "", status_C = "", desc = "";
        public int[] subbase_arr;
        /// <summary>Three groups of values; all of a group grow alike.</summary>
        public List<string[]> statusList = [];
        public List<Status[]> statusEnumList = [];
        public int[] cost, parts_num;
        public float[] val_status_A, val_status_B, val_status_C;
        public List<float[]> val_statusList;

        /// <summary>The level columns don't have one entry for each level, so all of them count as zeros.</summary>
        public bool IsBroken { get; }

        public Info(Json row)
        {
            (id, _base, subbase, name) = (row["id"].Int, row.TextOrNone("base"), row.TextOrNone("subbase"), row.TextOrNone("name"));
            (maxlv, type, grade, overlap, icon_name) = (row["maxlv"].Int, row.TextOrNone("type"), row["grade"].Int, row["overlap"].Int, row.TextOrNone("icon_name"));
            (status_A, status_B, status_C) = (row["status_A"].Text, row["status_B"].Text, row["status_C"].Text);
            foreach (var key in (string[])["status_A", "status_B", "status_C"]) statusList.Add(row.Has(key) ? row[key].Text.Split('|') : []);
            foreach (var group in statusList) statusEnumList.Add([.. group.Select(StatusStrToEnum)]);
            (upgrade_parts, synth_gold, synthable) = (row["upgrade_parts"].Int, row["synth_gold"].Int, row["synthable"].Int);
            (after_synth_id, synth_need_count, desc) = (row["after_synth_id"].Int, row["synth_need_count"].Int, row["desc"].Text);
            (cost, parts_num) = (row.Ints("cost"), row.Ints("parts_num"));
            val_statusList = [val_status_A = row.Floats("val_status_A"), val_status_B = row.Floats("val_status_B"), val_status_C = row.Floats("val_status_C")];
            if (cost.Length != maxlv || parts_num.Length != maxlv || val_statusList.Exists(values => values.Length != maxlv))
            {
                IsBroken = true;
                foreach (var values in (Array[])[cost, parts_num, val_status_A, val_status_B, val_status_C]) Array.Clear(values);
            }
            subbase_arr = subbase == "all" ? [] : TableReader.Split(subbase ?? throw new FormatException($"Equipment {id} has no subbase."));
        }

        /// <summary>How much of something it adds at a level.</summary>
        public float ValueOf(Status status, int level)
        {
            var sum = 0f;
            for (var group = 0; group < statusEnumList.Count; group++)
                if (level >= 1 && level <= val_statusList[group].Length && statusEnumList[group].Contains(status)) sum += val_statusList[group][level - 1];
            return sum;
        }

        public bool SubbaseMatch(int spec_unit_id) => subbase_arr.Length == 0 || subbase_arr.Contains(spec_unit_id);
    }
}
