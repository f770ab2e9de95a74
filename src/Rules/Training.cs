namespace Foothold.Rules;

/// <summary>How soldiers come together, in the squads of the army as in guard posts.</summary>
public static class Training
{
    /// <summary>How many more of a size there is room for, beside those who are there already.</summary>
    public static int RoomFor(int size, int room, int held = 0) => size > 0 ? (room - held * size) / size : 0;

    /// <summary>The gold for one soldier, as well as somebody can train him.</summary>
    public static int Price(UnitRow unit, int level) => unit.trainCost.At(Math.Max(1, level) - 1);

    /// <summary>Who has come since the last one, of those who are still due. Long absence doesn't bring more than were ordered.</summary>
    /// <param name="each">What one of them takes.</param>
    public static (int Arrived, int Due) Arrivals(double now, double last, double each, double end)
    {
        var due = each > 0 ? Math.Max(0, (int)Math.Round((end - last) / each)) : 0;
        return (due > 0 ? Math.Clamp((int)Math.Ceiling((now - last) / each) - 1, 0, due) : 0, due);
    }
}
