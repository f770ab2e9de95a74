namespace Foothold.Client;

/// <summary>Leads from the army to what it can still learn, and tells how long the lesson that is running takes.</summary>
sealed class ResearchKey : Component
{
    Button key = null!;
    /// <summary>The second that is on display; -1 for the name of the key.</summary>
    int second = -1;

    public static Box Put(Box strip, Action clicked)
    {
        var place = strip.Group("Research");
        place.Object.Add<ResearchKey>(research => research.key = place.Key(Lang.Get("ui_research_title"), Look.Steel, clicked, "clock", Look.Body).Fill());
        return place;
    }

    protected override void OnFrame()
    {
        var ends = double.MaxValue;
        foreach (var building in UserData.instance!.data!["building"])
            if (building["act_state"].Int == BuildingResearch.Researching) ends = Math.Min(ends, building["act_end"].Double);
        var left = ends < double.MaxValue ? Math.Max(0, (int)Math.Ceiling(ends - UserData.ServerTime())) : -1;
        if (left == second) return;
        second = left;
        key.Words = left < 0 ? Lang.Get("ui_research_title") : TFUtil.ShownTime(Math.Max(1, left));
    }
}
