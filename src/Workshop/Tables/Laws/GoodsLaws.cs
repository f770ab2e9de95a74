namespace Foothold.Workshop.Tables;

static class GoodsLaws
{
    static readonly string[] forBuildings = ["def", "toAC", "toMan", "toTank", "atkMaxRange", "damageRange", "repair", "increaseoutput"];

    /// <summary>Rows that are found by their place.</summary>
    static readonly string[] placed = ["SpecSkill", "SpecShip", "SpecParts", "SpecMaterial", "SpecEquipParts", "SpecUpgradeParts", "SpecLeague"];

    public static readonly Law[] All =
    [
        new("rows that are found by their place leave none out", realm =>
            from table in placed
            let gap = realm.Book.Table(table).Rows.Where((row, place) => row.Whole("id") != place).FirstOrDefault()
            where gap is not null
            select gap.Fault("the number before it is missing")),

        new("parts are made from three materials in a factory that exists", realm =>
        [
            .. from part in realm.Book.Table("SpecParts").Rows
               // Material 0 would count as none
               where ((string[])["need_0", "need_1", "need_2"]).Any(need => part.Whole(need) < 1) || part.Ids("need_count").Length != 3 || part.Whole("ref_lv") < 1 || part.Whole("ref_lv") > realm.Buildings[6].Levels
               select part.Fault("its materials, their counts or the level of the factory are impossible"),
            .. TooMany(realm, "SpecParts"),
        ]),

        new("equipment has effects that exist and grows into its own next grade", realm =>
        [
            .. from piece in realm.Book.Table("SpecEquipParts").Rows from fault in Faults(realm, piece) select piece.Fault(fault),
            .. TooMany(realm, "SpecEquipParts"),
            .. from effect in Enum.GetNames<SpecEquipParts.Status>().Skip(1)
               where !realm.Book.Table("SpecVars").Has($"param_{effect}") || realm.Book.Table("SpecVars").Find($"param_{effect}").Text("val3") is not ("per" or "int" or "float")
               select realm.Book.Table("SpecVars").Rows[0].Fault($"param_{effect} must say how the effect is shown"),
        ]),

        new("22 leagues follow each other", realm =>
        [
            .. from pair in realm.Book.Table("SpecLeague").Rows.Zip(realm.Book.Table("SpecLeague").Rows.Skip(1))
               where pair.First.Whole("ent_md") >= pair.Second.Whole("ent_md") || pair.First.Whole("max_md") >= pair.Second.Whole("max_md")
               select pair.Second.Fault("begins or ends below the league before"),
            .. realm.Book.Table("SpecLeague").Rows.Count == 22 ? (string[])[] : [realm.Book.Table("SpecLeague").Rows[^1].Fault("there must be 22 leagues")],
        ]),
    ];

    /// <summary>Rewards name them with two digits.</summary>
    static string[] TooMany(Realm realm, string table) => realm.Book.Table(table).Rows.Count < 100 ? [] : [realm.Book.Table(table).Rows[^1].Fault("rewards can only name the first hundred")];

    static IEnumerable<string> Faults(Realm realm, Row piece)
    {
        string[] effects = [.. ((string[])["status_A", "status_B", "status_C"]).Where(column => realm.Book.Table("SpecEquipParts").Column(column) is not null && piece.Has(column)).SelectMany(column => piece.Text(column).Split('|'))];
        if (effects.Any(effect => SpecEquipParts.StatusStrToEnum(effect) == SpecEquipParts.Status.UNKNOWN || piece.Text("base") == "Bld" && !forBuildings.Contains(effect))) yield return "it has an effect that nothing can have";
        if (realm.Book.Table("SpecUpgradeParts").Find(piece.Text("upgrade_parts")).Text("type") != piece.Text("base")) yield return "it is improved with supplies for something else";
        var (grade, next) = (piece.Whole("grade"), realm.Book.Table("SpecEquipParts").Find(piece.Text("after_synth_id")));
        if (grade == 4 ? piece.Whole("synthable") != 0 : next.Whole("grade") != grade + 1 || ((string[])["base", "type", "subbase"]).Any(column => next.Text(column) != piece.Text(column)) || piece.Whole("synth_need_count") is < 2 or > 5 || piece.Whole("synth_gold") < 1)
            yield return "it doesn't grow into its own next grade";
        if (piece.Numbers("cost").Skip(1).Min() < 1 || piece.Numbers("parts_num").Skip(1).Min() < 1) yield return "a level costs nothing";
    }
}
