/*
 * Pins the arithmetic of Training with plain numbers: how many more units a building can take, and
 * how many ordered guards have arrived by a given moment.
 */
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class TrainingTests
{
    /// <summary>
    /// Held counts units, not space: 50 / 2 = 25, less 12 gives 13. An overfull building and a size
    /// of zero both give 0.
    /// </summary>
    [Theory]
    [InlineData(50, 2, 12, 13)]
    [InlineData(50, 2, 0, 25)]
    [InlineData(20, 3, 7, 0)]
    [InlineData(20, 0, 0, 0)]
    public void A_building_takes_as_many_units_as_still_fit(int capacity, int size, int held, int more) =>
        Assert.Equal(more, Training.CountThatFits(size, capacity, held));

    /// <summary>Three guards at 30 seconds each, the first ordered at 1000.</summary>
    [Theory]
    [InlineData(1030, 1000, 30, 1090, 0, 3)]
    [InlineData(1065, 1000, 30, 1090, 2, 3)]
    [InlineData(1091, 1060, 30, 1090, 1, 1)]
    [InlineData(9999, 1000, 30, 1090, 3, 3)]
    [InlineData(9999, 1090, 30, 1090, 0, 0)]
    [InlineData(9999, 1000, 0, 0, 0, 0)]
    [InlineData(900, 1000, 30, 1090, 0, 3)]
    public void Guards_arrive_one_by_one_and_never_more_than_were_ordered(
        double now,
        double last,
        double each,
        double end,
        int arrived,
        int due
    ) => Assert.Equal((arrived, due), Training.Arrivals(now, last, each, end));
}
