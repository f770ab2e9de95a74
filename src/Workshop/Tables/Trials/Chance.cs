namespace Foothold.Workshop.Tables;

static class Chance
{
    public static double Between(this Random dice, double from, double to) => from + (to - from) * dice.NextDouble();
}
