using System.Globalization;

namespace Foothold.Journeys;

/// <summary>The condition for a value: "is 2", "is not U", "above 100", "below 5".</summary>
sealed record Comparison(Func<string, bool> Holds)
{
    public static Comparison Read(Words line)
    {
        if (line.Take("above"))
            return Number(line, (value, limit) => value > limit);
        if (line.Take("below"))
            return Number(line, (value, limit) => value < limit);
        line.Need("is");
        var isWanted = !line.Take("not");
        var wanted = line.Text("The value");
        return new(value => ScreenSearch.Fits(wanted, value) == isWanted);
    }

    static Comparison Number(Words line, Func<double, double, bool> fits)
    {
        var limit = line.Number("The limit");
        return new(value => double.TryParse(value, CultureInfo.InvariantCulture, out var number) && fits(number, limit));
    }
}
