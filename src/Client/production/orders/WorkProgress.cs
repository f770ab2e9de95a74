namespace Foothold.Client;

/// <summary>How far a building is with what it makes.</summary>
/// <param name="Part">The part that is done, from 0 to 1.</param>
/// <param name="Left">How long the rest takes, in words.</param>
readonly record struct WorkProgress(float Part, string Left)
{
    /// <summary>The same for whatever building works on this; null if none does.</summary>
    /// <param name="state">What records call this kind of work.</param>
    public static WorkProgress? Of(int state, int id)
    {
        foreach (var building in UserData.instance!.data!["building"])
            if (building["act_state"].Int == state && building["act_spec_id"].Int == id)
                return Of(building);
        return null;
    }

    public static WorkProgress Of(Json building)
    {
        var start = building["act_start"].Double;
        var end = building["act_end"].Double;
        var now = UserData.ServerTime();
        var part = end > start ? (now - start) / (end - start) : 1;
        return new((float)part, TFUtil.ShownTime(Math.Max(1, Math.Ceiling(end - now))));
    }
}
