namespace Foothold.Rules;

/// <summary>How soldiers are trained, for the army's squads as well as for guard posts.</summary>
public static class Training
{
    /// <summary>Calculates how many more soldiers of this size fit in.</summary>
    /// <param name="held">How many are already there.</param>
    public static int CountThatFits(int size, int room, int held = 0) => size > 0 ? (room - held * size) / size : 0;

    /// <summary>The gold for one soldier at the player's training level.</summary>
    public static int Price(UnitRow unit, int level) => unit.trainCost.At(Math.Max(1, level) - 1);

    /// <summary>
    /// How many soldiers have arrived since the last one, and how many are still due. A long absence doesn't bring more than
    /// were ordered.
    /// </summary>
    /// <param name="each">The training time of one soldier.</param>
    public static (int Arrived, int Due) Arrivals(double now, double last, double each, double end)
    {
        var due = each > 0 ? Math.Max(0, (int)Math.Round((end - last) / each)) : 0;
        return (due > 0 ? Math.Clamp((int)Math.Ceiling((now - last) / each) - 1, 0, due) : 0, due);
    }
}
