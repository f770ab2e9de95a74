using System.Globalization;

namespace Foothold.Rules;

/// <summary>
/// The gem prices of missing resources and of waiting. Single precision throughout, so that client and server round alike.
/// </summary>
public static class GemPrices
{
    /// <summary>Gems per unit of gold, iron, gas and titanium, by the number of digits in the amount.</summary>
    static readonly float[][] rates =
    [
        [0.001f, 0.001f, 0.002f, 0.1f],
        [0.001f, 0.001f, 0.002f, 0.1f],
        [0.001f, 0.001f, 0.002f, 0.019f],
        [0.0005f, 0.0005f, 0.001f, 0.0004f],
        [0.00047f, 0.00047f, 0.00095f, 0.00038f],
        [0.00045f, 0.00045f, 0.0009f, 0.00036f],
        [0.00042f, 0.00042f, 0.00085f, 0.00034f],
        [0.0004f, 0.0004f, 0.00081f, 0.00032f],
    ];

    public static int OfResources(IReadOnlyList<int> amounts)
    {
        int price = 0;
        long total = 0;
        for (var i = 0; i < Math.Min(4, amounts.Count); i++)
        {
            var length = amounts[i].ToString(CultureInfo.InvariantCulture).Length;
            price += (int)MathF.Ceiling(rates[Math.Min(length, rates.Length) - 1][i] * amounts[i]);
            total += amounts[i];
        }
        return price == 0 && total != 0 ? 1 : price;
    }

    public static int OfBuilding(int seconds) => OfTime(seconds, 0.25f, 0.2f, 0.1f);

    public static int OfResearch(int seconds) => OfTime(seconds, 0.375f, 0.3f, 0.15f);

    /// <summary>Calculates the price of waiting. A minute costs less beyond an hour, and even less beyond a day.</summary>
    static int OfTime(int seconds, float shortRate, float dayRate, float longRate)
    {
        var rate = seconds switch
        {
            <= 3600 => shortRate,
            <= 86400 => dayRate,
            _ => longRate,
        };
        return (int)MathF.Ceiling((float)seconds / 60 * rate);
    }
}
