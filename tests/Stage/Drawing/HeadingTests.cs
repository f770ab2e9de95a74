using Foothold.Stage;
using Xunit;

namespace Foothold.Tests.Drawing;

public class HeadingTests
{
    [Theory]
    [InlineData(15, 1, 0)]
    [InlineData(1, 15, 0)]
    [InlineData(0, 7, 1)]
    [InlineData(4, 4, 4)]
    // Straight behind
    [InlineData(2, 10, 1)]
    [InlineData(10, 2, 11)]
    public void Turns_take_the_shorter_way(int from, int to, int next) => Assert.Equal(next, Headings.Next(from, to));

    [Theory]
    [InlineData(0, 8, 1, 1)]
    [InlineData(10, 2, -1, 9)]
    [InlineData(0, 7, -1, 1)]
    public void The_given_direction_only_decides_half_turns(int from, int to, int half, int next) =>
        Assert.Equal(next, Headings.Next(from, to, half));
}
