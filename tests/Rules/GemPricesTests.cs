using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class GemPricesTests
{
    [Theory]
    [InlineData(0, 0, 0, 0, 0)]
    [InlineData(99, 0, 0, 0, 1)]
    [InlineData(1000, 0, 0, 0, 1)]
    [InlineData(5000, 5000, 5000, 100, 13)]
    [InlineData(123456, 0, 0, 0, 56)]
    [InlineData(250000, 180000, 90000, 2500, 281)]
    [InlineData(0, 0, 0, 999, 19)]
    [InlineData(1_000_000_000, 0, 0, 0, 400000)]
    public void Missing_resources_have_a_price(int gold, int iron, int gas, int titanium, int gems) =>
        Assert.Equal(gems, GemPrices.OfResources([gold, iron, gas, titanium]));

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(59, 1, 1)]
    [InlineData(600, 3, 4)]
    [InlineData(3600, 15, 23)]
    [InlineData(3601, 13, 19)]
    [InlineData(86400, 288, 433)]
    [InlineData(86401, 145, 217)]
    public void Waiting_has_a_price(int seconds, int building, int research) =>
        Assert.Equal((building, research), (GemPrices.OfBuilding(seconds), GemPrices.OfResearch(seconds)));
}
