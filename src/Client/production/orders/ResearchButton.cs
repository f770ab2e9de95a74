namespace Foothold.Client;

/// <summary>Leads from the army to what it can still learn, and shows how much longer the current lesson takes.</summary>
sealed class ResearchButton : Component
{
    const double Pass = 1;

    Button button = null!;
    Routine? telling;

    public static Box Put(Box strip, Action clicked)
    {
        var place = strip.Group("Research");
        place.Object.Add<ResearchButton>(research =>
            research.button = place.Button(Lang.Get("ui_btn_research"), Theme.Steel, clicked, "clock", Theme.Body).Fill()
        );
        return place;
    }

    protected override void OnEnabled()
    {
        telling?.Stop();
        telling = Run(KeepTimeShown());
    }

    IEnumerator<Wait> KeepTimeShown()
    {
        while (true)
        {
            var next = UserData
                .instance!.data!["building"]
                .Where(building => building["act_state"].Int == ActState.Research)
                .MinBy(building => building["act_end"].Double);
            button.Words = next is null ? Lang.Get("ui_btn_research") : WorkProgress.Of(next).Left;
            yield return Wait.Seconds(Pass);
        }
    }
}
