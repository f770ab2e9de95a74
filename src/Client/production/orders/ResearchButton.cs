namespace Foothold.Client;

/// <summary>The army screen's button that leads to research, and shows how much longer the current research takes.</summary>
sealed class ResearchButton : Component
{
    const double UpdateSeconds = 1;

    Button button = null!;
    Routine? updates;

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
        updates?.Stop();
        updates = Run(KeepTimeShown());
    }

    IEnumerator<Wait> KeepTimeShown()
    {
        while (true)
        {
            var next = UserData
                .instance!.data!.Buildings.Where(building => building.Action == ActState.Research)
                .MinBy(building => building.ActionEnd);
            button.Words = next is null ? Lang.Get("ui_btn_research") : WorkProgress.Of(next).TimeLeft;
            yield return Wait.Seconds(UpdateSeconds);
        }
    }
}
