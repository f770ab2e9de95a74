namespace Foothold.Client;

/// <summary>The army screen's button that leads to a building's research, and shows how much longer the current one takes.</summary>
static class ResearchButton
{
    /// <param name="kind">The academy or the ordnance lab.</param>
    public static Box Put(Box strip, SpecBuilding.exType kind)
    {
        var place = strip.Group("Research");
        var button = place.Button(Lang.Get("ui_btn_research"), Theme.Steel, Open, "clock", Theme.Body).Fill();
        button.ShowsTime(() =>
            button.Words = UserData.instance!.GetExTypeBuildingSc(kind) is { underResearching: true } building
                ? WorkProgress.Of(building.infoJson!).TimeLeft
                : Lang.Get("ui_btn_research")
        );
        return place;

        void Open() => TFGrid.instance!.OpenPopUp(kind == SpecBuilding.exType.FAC ? TFGrid.PopUpType.FAC : TFGrid.PopUpType.ACA);
    }
}
