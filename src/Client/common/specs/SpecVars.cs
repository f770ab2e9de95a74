namespace Foothold.Client;

public abstract partial class SpecVars : ConstantTable
{
    public class InfoParamEquip
    {
        public string? langKey;
        public string? iconName;
        public string? valueUnit;
    }

    sealed class State
    {
        public required Json Node;
        public required Json Visits;
        public required InfoHq[] Hq;
        public required InfoUnit[] Unit;
        public required InfoNavalbase[] Navalbase;
        public required Dictionary<string, InfoParamEquip> Params;
        public int ProductPopup;
    }

    static readonly SpecTable<State> table = new("SpecVars", SetSpec);

    static State SetSpec(Json json) =>
        new()
        {
            Node = json,
            Hq = ReadHq(json),
            Unit = ReadUnit(json),
            Navalbase = ReadNavalbase(json),
            Visits = Json.NewArray(
                Enumerable.Range(1, json["visit_reward_max"]["val1"].Int).Select(day => Visit(json[$"visit_reward{day}"]))
            ),
            Params = json
                .Keys.Where(key => key.StartsWith("param_", StringComparison.Ordinal))
                .ToDictionary(
                    key => key,
                    key => new InfoParamEquip
                    {
                        langKey = json[key].TextOrNull("val1"),
                        iconName = json[key].TextOrNull("val2"),
                        valueUnit = json[key].TextOrNull("val3"),
                    }
                ),
            ProductPopup = json["product_popup_01"]["val1"].Int,
        };

    static Json Visit(Json day)
    {
        var item = Json.NewObject();
        foreach (var (nation, key) in ((string, string)[])[("U", "val1"), ("G", "val2")])
        {
            var parts = TableReader.Split(day[key].Text, ':');
            if (parts.Length < 3)
                throw new FormatException($"A visit reward needs type, id and count: {day}");
            item[$"item_type_{nation}"] = parts[0];
            item[$"item_cnt_{nation}"] = parts[2];
            item[$"item_id_{nation}"] = parts[1];
        }
        return item;
    }

    public static void InitSpec() => _ = table.Content;

    public static InfoHq[] GetHq() => table.Content.Hq;

    public static InfoUnit[] GetUnit() => table.Content.Unit;

    public static InfoNavalbase[] GetNavalbase() => table.Content.Navalbase;

    public static InfoHq GetLvHq(int lv) => table.Content.Hq[lv];

    public static InfoUnit GetLvUnit(int lv) => table.Content.Unit[lv];

    public static Json GetVisitItems() => table.Content.Visits;

    public static int GetProductionPopup() => table.Content.ProductPopup;

    public static int GetNavalbaseShipSlotCount(int navalLv)
    {
        if (navalLv < GetNavalbase().Length)
            return GetNavalbase()[navalLv].val1;
        Log.Error($"No naval base has level {navalLv}");
        return -1;
    }

    public static int GetNavalbaseMinLevel(int slotCount)
    {
        if (Array.FindIndex(GetNavalbase(), level => level.val1 >= slotCount) is >= 0 and var lowest)
            return lowest;
        Log.Error($"No naval base has {slotCount} berths");
        return HighestNavalbase;
    }

    /// <summary>Returns how a value of equipment is shown. Null until something else has loaded the table.</summary>
    public static InfoParamEquip? GetParamEquip(string key) =>
        table.IsLoaded && table.Content.Params.TryGetValue(key, out var found) ? found : Miss<InfoParamEquip>(key);

    static T? Miss<T>(string key)
        where T : class
    {
        Log.Error($"No constant {key}");
        return null;
    }
}
