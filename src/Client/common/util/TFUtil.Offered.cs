using System.Globalization;

namespace Foothold.Client;

public static partial class TFUtil
{
    public static float[] ParseFloatArray(Json array, int emptyCount = 0) =>
        array.Count == 0 ? new float[emptyCount] : [.. array.Select(cell => cell.Float)];

    public static double[] ParseDoubleArray(Json array) => [.. array.Select(cell => cell.Double)];

    public static int[] ParseArrayByDelem(string text, params char[] delimiters) => TableReader.Split(text, delimiters);

    public static Json ParseToJSONArray(bool[] values) => Json.NewArray(values.Select(value => (Json)value));

    public static bool IsInsideQuad(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4, Vector2 point) =>
        IsInsidePoly(p1, p2, p3, point) || IsInsidePoly(p1, p3, p4, point);

    public static string HumanTimeCompact(double seconds, TimeUnit style = TimeUnit.AUTO) => ConvertToReadablTime((float)seconds);

    /// <summary>Returns the buildings of a single tab, if it exists.</summary>
    public static Dictionary<int, int[]> GetShotList(int tab) => GetShotList().Where(entry => entry.Key == tab).ToDictionary();

    /// <summary>Returns all pictures in a folder of the content, by their names.</summary>
    public static Dictionary<string, Picture> GetSprite(string path) =>
        Directory
            .EnumerateFiles(Path.Combine(Game.Content, path))
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .ToDictionary(name => name, qz_imagepreloader.GetSprite);

    public static string FromUnixtime(double seconds) =>
        TimeZoneInfo
            .ConvertTime(new DateTimeOffset(epochStart.AddSeconds(seconds)), World.Current.Clock.Source.LocalTimeZone)
            .ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);

    public static int GetCanBuildCount(int tab) =>
        GetShotList(tab).Values.SelectMany(ids => ids).Count(id => CheckCanBuild(SpecBuilding.GetSpec(id), tab));

    /// <summary>
    /// Returns how many buildings the command centre still allows. Those of the harbour and the airfield, tabs 0 and 4, depend on
    /// other buildings.
    /// </summary>
    public static int GetCanBuildCount() =>
        GetShotList().Keys.Where(tab => tab is not (UiTotalConstruct.NavyTab or UiTotalConstruct.AirTab)).Sum(GetCanBuildCount);
}
