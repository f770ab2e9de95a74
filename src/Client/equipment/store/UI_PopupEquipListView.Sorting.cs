using System.Globalization;

namespace Foothold.Client;

/// <summary>The order of equipment in every list, and its values in words.</summary>
public sealed partial class UI_PopupEquipListView
{
    public enum EquipSortType
    {
        NONE,
        LEVEL,
        GRADE,
    }

    // The weights of a piece's numbers in its sort score, the most important one first
    const int FirstWeight = 10_000_000;
    const int SecondWeight = 100_000;
    const int ThirdWeight = 1_000;

    /// <summary>Weighs more than the other numbers together, because the wearer matters most.</summary>
    const int WornWeight = 100_000_000;

    /// <summary>
    /// Sorts the player's own list, the best last. Pieces worn by this unit come out on top; those worn by others at the bottom.
    /// </summary>
    public static void EquipSort(Json? arr, EquipSortType sortType, int unit_id)
    {
        if (arr is null)
        {
            Log.Error("소팅용 JSONArray가 NULL");
            return;
        }
        if (sortType == EquipSortType.NONE || arr.Count < 2)
            return;
        var (key1, key2, key3) = sortType == EquipSortType.LEVEL ? ("lv", "grade", "spec_id") : ("grade", "spec_id", "lv");
        Score();
        TFUtil.JsonQuickSortArr(arr, 0, arr.Count - 1);
        Score();

        void Score()
        {
            for (var i = 0; i < arr.Count; i++)
                SetSortScore(arr[i], key1, key2, key3, i, unit_id);
        }
    }

    /// <summary>Returns the other of the two sort orders, for the button that switches between them.</summary>
    internal static EquipSortType OtherOrder(EquipSortType order) =>
        order == EquipSortType.GRADE ? EquipSortType.LEVEL : EquipSortType.GRADE;

    internal static string NameOf(EquipSortType order) => Lang.Get(order == EquipSortType.LEVEL ? "ui_sort_level" : "ui_sort_grade");

    /// <summary>All of the player's equipment for this kind of wearer, the best first.</summary>
    internal static void FillFor(List<Json> items, string kind, EquipSortType sortType, int wearer)
    {
        var all = UserData.instance!.data!.Equipment;
        EquipSort(all, sortType, wearer);
        items.Clear();
        for (var i = all.Count - 1; i >= 0; i--)
            if (string.Equals(SpecEquipParts.GetSpecWithId(all[i].ItemType)._base, kind, StringComparison.OrdinalIgnoreCase))
                items.Add(all[i]);
    }

    /// <param name="tuneValue">A small number that decides between pieces with the same values.</param>
    public static void SetSortScore(Json json, string key1, string key2, string key3, int tuneValue, int unit_id)
    {
        var score = tuneValue + json[key1].Int * FirstWeight + json[key2].Int * SecondWeight + json[key3].Int * ThirdWeight;
        var wearer = json.WearerId;
        if (wearer >= 0)
            score += wearer == unit_id ? WornWeight : -WornWeight;
        json["_ss"] = score;
    }

    /// <summary>A piece's value as text, without its unit, which is part of the surrounding sentence.</summary>
    public static string MakeStatusString(string[] statusArr, float specVal)
    {
        if (statusArr.Length == 0)
            return "";
        var unit = SpecVars.GetParamEquip($"param_{statusArr[0]}")?.valueUnit;
        switch (unit)
        {
            case "per":
                return Fact.Share(specVal);
            case "int":
                return MathF.Floor(specVal).ToString(CultureInfo.CurrentCulture);
            case "float" or null:
                return World.Current.Language.Number(specVal, "0.##");
            default:
                Log.Error($"Unknown unit {unit} for {statusArr[0]}");
                return "";
        }
    }
}
