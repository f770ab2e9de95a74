namespace Foothold.Client;

/// <summary>The progress of a building's work.</summary>
/// <param name="Done">How much of the work is done, from 0 to 1.</param>
/// <param name="TimeLeft">How long the rest takes, in words.</param>
readonly record struct WorkProgress(float Done, string TimeLeft)
{
    /// <summary>The progress of the building that is working on a product; null if none is.</summary>
    /// <param name="state">The kind of work, one of <see cref="ActState"/>.</param>
    public static WorkProgress? Of(int state, int id)
    {
        foreach (var building in UserData.instance!.data!.Buildings)
            if (building.ActionState == state && building.ActionTarget == id)
                return Of(building);
        return null;
    }

    public static WorkProgress Of(Json building) => Of(building.ActionStart, building.ActionEnd);

    /// <summary>The progress of anything with a start and an end on the server's clock.</summary>
    public static WorkProgress Of(double start, double end)
    {
        var now = UserData.ServerTime();
        var part = end > start ? Math.Clamp((now - start) / (end - start), 0, 1) : 1;
        return new((float)part, TFUtil.ShownTime(Math.Max(1, Math.Ceiling(end - now))));
    }

    /// <summary>The seconds until a building's work is finished. A started second counts as a whole one.</summary>
    public static int SecondsLeft(Json building) => Math.Max(0, (int)Math.Ceiling(building.ActionEnd - UserData.ServerTime()));
}
