namespace Foothold.Client;

/// <summary>The army screen's button that leads to research, and shows how much longer the current research takes.</summary>
static class ResearchButton
{
    public static Box Put(Box strip, Action clicked)
    {
        var place = strip.Group("Research");
        var button = place.Button(Lang.Get("ui_btn_research"), Theme.Steel, clicked, "clock", Theme.Body).Fill();
        button.ShowsTime(() =>
        {
            var research = UserData.instance!.data!.Buildings.Where(building => building.ActionState == ActState.Research);
            button.Words = research.MinBy(building => building.ActionEnd) is { } next
                ? WorkProgress.Of(next).TimeLeft
                : Lang.Get("ui_btn_research");
        });
        return place;
    }
}
