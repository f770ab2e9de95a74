namespace Foothold.Client;

/// <summary>The way out is always in reach.</summary>
public sealed partial class TourScreen
{
    const float SkipWide = 210;
    const float SkipHigh = 66;
    const float CrossWide = 135;
    const float Apart = 12;

    SceneObject tutorialSkipper = null!;
    Button skipKey = null!;
    Label question = null!;
    Label askerName = null!;
    Image asker = null!;

    /// <summary>Some steps can't be left.</summary>
    public bool CanSkip { get; set; }

    public bool IsAsking => tutorialSkipper.Active;

    void BuildSkip()
    {
        skipKey = this.Key(
            Lang.Get("ui_btn_skip"),
            Look.Steel,
            () => qz_tutorialmanager.instance.OrNone()?.ShowSkipTutorial(),
            "speed",
            Look.Small
        );
        tutorialSkipper = this.Group("Skipper").Object;
        tutorialSkipper.Dim(.7f);
        var window = tutorialSkipper.Case(new(900, 480), "", closes: false);
        askerName = window.Title;
        var scene = window.Page.Group("Scene").Fill(0, 0, 0, 123);
        scene.Object.Add<Layer>(layer => layer.Clips = true);
        asker = scene.Picture("finch", 324).Hang(0, 0, 324, 324, 12, -63);
        question = window.Page.Text("", Look.OnPaper(Look.Heading, Weight.Bold), wrap: Wrap.Words).Fill(351, 24, 36, 129).Named("Msg");
        var answers = window.Page.Row(18, along: Align.Center).AtBottom(24, 90, 24, 24);
        answers.Key(Lang.Get("ui_btn_skip"), Look.Steel, () => qz_tutorialmanager.instance.OrNone()?.SkipTutorial()).Sized(399, 90);
        answers.Key(Lang.Get("ui_btn_continue"), Look.Amber, () => qz_tutorialmanager.instance.OrNone()?.ResumeTutorial()).Sized(399, 90);
        tutorialSkipper.Active = false;
    }

    public void AskToSkip(string text)
    {
        TFUtil.SetUiText(question, text);
        TFUtil.SetUiText(askerName, Nations.AdjutantName);
        asker.Picture = Who;
        tutorialSkipper.Active = true;
    }

    public void StopAsking() => tutorialSkipper.Active = false;

    void PlaceSkip()
    {
        // The question has the same key
        skipKey.Object.Active = CanSkip && !IsAsking;
        if (!skipKey.Object.Active)
            return;
        if (PlaceBesideCross())
            return;
        // Below the player's plate, or beside that of his opponent: below it stands the retreat
        if (TFGrid.gridMyVill)
            skipKey.At(132, 171, SkipWide, SkipHigh);
        else
            skipKey.At(402, 33, SkipWide, SkipHigh);
    }

    /// <summary>On the steel of the window in front, if its name leaves room there.</summary>
    bool PlaceBesideCross()
    {
        // The map of a campaign covers the window that it was opened from
        if (Front() is not { } window || UI_PopupMapSelect.instance.OrNone() is { Object.ActiveInTree: true })
            return false;
        var place = World.Interface.OnScreen(window.Object);
        var name = World.Interface.OnScreen(window.Title.Object.Parent!);
        var start = EndOf(place) - CrossWide - SkipWide;
        if (start <= EndOf(name) + Apart)
            return false;
        skipKey.At(start, (World.ScreenSize.Y - place.Top) / World.Interface.Scale + 15, SkipWide, SkipHigh);
        return true;
    }

    Case? Front() =>
        World
            .All<Case>()
            .LastOrDefault(window =>
                window.Object.GetInParents<Canvas>()!.Order == Screens.Popups && window.Object.Need<Box>().Size.X > Case.Small.X
            );

    /// <summary>Where a line of text would end there, seen from where it begins.</summary>
    float EndOf(Area place) => (World.Interface.RightToLeft ? World.ScreenSize.X - place.X : place.Right) / World.Interface.Scale;
}
