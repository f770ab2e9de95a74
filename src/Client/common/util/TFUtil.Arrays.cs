using System.Globalization;

namespace Foothold.Client;

public static partial class TFUtil
{
    public static int GetRubyRes(int[] amounts) => GemPrices.OfResources(amounts);

    public static int GetRubyTimeBuild(int seconds) => GemPrices.OfBuilding(seconds);

    public static int GetRubyTimeResearch(int seconds) => GemPrices.OfResearch(seconds);

    public static int[] ParseIntArray(Json array, int emptyCount = 0) =>
        array.Count == 0 ? new int[emptyCount] : [.. array.Select(cell => cell.Int)];

    public static Json ParseToJSONArray(int[] values) => Json.NewArray(values.Select(value => (Json)value));

    public static Json ParseToJSONArray(double[] values) => Json.NewArray(values.Select(value => (Json)value));

    /// <summary>Sorts part of an array by the number stored under "_ss".</summary>
    public static void JsonQuickSortArr(Json array, int first, int last)
    {
        if (first >= last)
            return;
        var sorted = Enumerable.Range(first, last - first + 1).Select(i => array[i]).OrderBy(element => element["_ss"].Int).ToArray();
        for (var i = 0; i < sorted.Length; i++)
            array[first + i] = sorted[i];
    }

    public static SkiaSharp.SKColor HexToColor(string hex) => new((byte)Pair(hex, 0), (byte)Pair(hex, 2), (byte)Pair(hex, 4));

    static int Pair(string hex, int at) => int.Parse(hex.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    public static void DestroyChildren(SceneObject parent)
    {
        foreach (var child in parent.Children.Reverse().ToArray())
            child.Destroy();
    }

    /// <summary>Removes all children before new ones are added, which are laid out and counted without them.</summary>
    internal static void DestroyChildrenNow(SceneObject parent)
    {
        foreach (var child in parent.Children.ToArray())
            child.DestroyNow();
    }
}
