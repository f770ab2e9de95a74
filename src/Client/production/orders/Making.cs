namespace Foothold.Client;

/// <summary>How far a building is with what it makes: the part that is done, and how long the rest takes, in words.</summary>
readonly record struct Making(float Part, string Left)
{
    /// <summary>What a building works on in this way; null if none does.</summary>
    /// <param name="state">What records call this kind of work.</param>
    public static Making? Of(int state, int id) =>
        UserData
            .instance!.data!["building"]
            .FirstOrDefault(building => building["act_state"].Int == state && building["act_spec_id"].Int == id)
            is { } maker
            ? Of(maker)
            : null;

    public static Making Of(Json building)
    {
        var start = building["act_start"].Double;
        var end = building["act_end"].Double;
        var now = UserData.ServerTime();
        return new(end > start ? (float)((now - start) / (end - start)) : 1, TFUtil.ShownTime(Math.Max(1, Math.Ceiling(end - now))));
    }
}
