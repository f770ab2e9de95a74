namespace Foothold.Client;

/// <summary>Leads from the army to what it can still learn, and tells how long the lesson that is running takes.</summary>
sealed class ResearchKey : Component
{
    const double Pass = 1;

    Button key = null!;
    Routine? telling;

    public static Box Put(Box strip, Action clicked)
    {
        var place = strip.Group("Research");
        place.Object.Add<ResearchKey>(research =>
            research.key = place.Key(Lang.Get("ui_btn_research"), Look.Steel, clicked, "clock", Look.Body).Fill()
        );
        return place;
    }

    protected override void OnEnabled()
    {
        telling?.Stop();
        telling = Run(Tell());
    }

    IEnumerator<Wait> Tell()
    {
        while (true)
        {
            var next = UserData
                .instance!.data!["building"]
                .Where(building => building["act_state"].Int == ActState.Research)
                .MinBy(building => building["act_end"].Double);
            key.Words = next is null ? Lang.Get("ui_btn_research") : WorkProgress.Of(next).Left;
            yield return Wait.Seconds(Pass);
        }
    }
}
