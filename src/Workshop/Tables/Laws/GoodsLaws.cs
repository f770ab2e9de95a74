namespace Foothold.Workshop.Tables;

static class GoodsLaws
{
    static readonly string[] forBuildings = ["def", "toAC", "toMan", "toTank", "atkMaxRange", "damageRange", "repair", "increaseoutput"];

    /// <summary>Tables whose rows are found by position.</summary>
    static readonly string[] foundByPosition =
    [
        "SpecSkill",
        "SpecShip",
        "SpecParts",
        "SpecMaterial",
        "SpecEquipParts",
        "SpecUpgradeParts",
        "SpecLeague",
    ];

    public static readonly Law[] All =
    [
        new(
            "rows that are found by their place leave none out",
            balance =>
                from table in foundByPosition
                let gap = balance.Rows(table).Where((row, place) => row.Whole("id") != place).FirstOrDefault()
                where gap is not null
                select gap.Fault("the number before it is missing")
        ),
        new(
            "parts are made from three materials in a factory that exists",
            balance =>
                [
                    .. from part in balance.Rows("SpecParts")
                    // Material 0 would be taken for none
                    where
                        ((string[])["need_0", "need_1", "need_2"]).Any(need => part.Whole(need) < 1)
                        || part.Ids("need_count").Length != 3
                        || part.Whole("ref_lv") < 1
                        || part.Whole("ref_lv") > balance.Buildings[BuildingId.PartsFactory].Levels
                    select part.Fault("its materials, their counts or the level of the factory are impossible"),
                    .. Law.Unless(
                        balance.Rows("SpecParts").Count <= 100,
                        balance.Rows("SpecParts")[^1],
                        "the codes of rewards have two digits for parts, so there can only be a hundred"
                    ),
                ]
        ),
        new(
            "equipment has effects that exist and grows into its own next grade",
            balance =>
                [
                    .. from piece in balance.Rows("SpecEquipParts") from fault in Faults(balance, piece) select piece.Fault(fault),
                    .. from effect in Enum.GetNames<EquipmentTable.Status>().Skip(1)
                    where
                        !balance.Book.Table("SpecVars").Has($"param_{effect}")
                        || balance.Row("SpecVars", $"param_{effect}").Text("val3") is not ("per" or "int" or "float")
                    select balance.Rows("SpecVars")[0].Fault($"param_{effect} must say how the effect is shown"),
                ]
        ),
        new(
            "22 leagues follow each other",
            balance =>
                [
                    .. from pair in balance.Rows("SpecLeague").Zip(balance.Rows("SpecLeague").Skip(1))
                    where
                        pair.First.Whole("ent_md") >= pair.Second.Whole("ent_md")
                        || pair.First.Whole("max_md") >= pair.Second.Whole("max_md")
                    select pair.Second.Fault("begins or ends below the league before"),
                    .. Law.Unless(balance.Rows("SpecLeague").Count == 22, balance.Rows("SpecLeague")[^1], "there must be 22 leagues"),
                ]
        ),
    ];

    static IEnumerable<Fighter> Wearers(BalanceModel balance, Row piece)
    {
        IEnumerable<Fighter> all =
            piece.Text("base") == "Bld"
                ? balance.Buildings.Where(building => building.Kind is not ("" or "RMO"))
                : balance.Units.Where(unit => unit.Row.Text("attribute").Equals(piece.Text("base"), StringComparison.OrdinalIgnoreCase));
        return piece.Text("subbase") == "all" ? all : all.Where(wearer => piece.Ids("subbase").Contains(wearer.Id));
    }

    /// <summary>Whether an effect makes any difference to a unit or a building.</summary>
    static bool Helps(string effect, Fighter wearer) =>
        effect switch
        {
            "damageShot" or "toMan" or "toAC" or "toTank" or "tosteel" => wearer.Row.Numbers("damageShot").Any(damage => damage > 0),
            "atkMaxRange" => wearer.MaxRange > 0,
            "increaseoutput" => wearer is BuildingKind { Kind: "RES" },
            "def" or "hp" or "repair" => wearer is not BuildingKind || wearer.Row.Whole("atk_bld") == 1,
            _ => true,
        };

    static IEnumerable<string> Faults(BalanceModel balance, Row piece)
    {
        var effects = ((string[])["status_A", "status_B"]).Where(piece.Has).SelectMany(column => piece.Text(column).Split('|'));
        bool CanHave(string effect) =>
            EquipmentTable.StatusStrToEnum(effect) != EquipmentTable.Status.UNKNOWN
            && (piece.Text("base") != "Bld" || forBuildings.Contains(effect));
        if (!effects.All(CanHave))
            yield return "it has an effect that nothing can have";
        if (Wearers(balance, piece).FirstOrDefault(wearer => !effects.Any(effect => Helps(effect, wearer))) is { } other)
            yield return $"it does nothing for {other.Row.Text("name")} ({other.Id}), but subbase lets it fit";
        if (balance.Row("SpecUpgradeParts", piece.Text("upgrade_parts")).Text("type") != piece.Text("base"))
            yield return "it is improved with supplies for something else";
        var grade = piece.Whole("grade");
        var next = balance.Row("SpecEquipParts", piece.Text("after_synth_id"));
        var grows =
            next.Whole("grade") == grade + 1
            && ((string[])["base", "type", "subbase"]).All(column => next.Text(column) == piece.Text(column))
            && piece.Whole("synth_need_count") is >= 2 and <= 5
            && piece.Whole("synth_gold") > 0;
        if (grade == 4 ? piece.Whole("synthable") != 0 : !grows)
            yield return "it doesn't grow into its own next grade";
        else if (
            grade < 4
            && ((string[])["val_status_A", "val_status_B"]).Any(column =>
                piece.Numbers(column).LastOrDefault() > next.Numbers(column).FirstOrDefault()
            )
        )
            yield return "three of them are better than what they become";
        if (piece.Numbers("cost").Skip(1).Min() < 1 || piece.Numbers("parts_num").Skip(1).Min() < 1)
            yield return "a level costs nothing";
    }
}
