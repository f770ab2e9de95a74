namespace Foothold.Client;

/// <summary>The button that skips the tutorial, and the question whether to do that.</summary>
public sealed partial class TutorialScreen
{
    const float SkipWidth = 210;
    const float SkipHeight = 66;
    const float CrossWidth = 135;
    const float MinGap = 12;

    SceneObject tutorialSkipper = null!;
    Button skipButton = null!;
    Label question = null!;
    Label speakerName = null!;
    Image speaker = null!;

    /// <summary>Whether the current step offers to skip the tutorial.</summary>
    public bool CanSkip { get; set; }

    public bool IsAsking => tutorialSkipper.Active;

    void BuildSkip()
    {
        skipButton = this.Button(
            Lang.Get("ui_btn_skip"),
            Theme.Steel,
            () => qz_tutorialmanager.instance.OrNull()?.ShowSkipTutorial(),
            "speed",
            Theme.Small
        );
        // It has no place yet, and would cover the whole screen
        skipButton.Object.Active = false;
        tutorialSkipper = this.Group("Skipper").Object;
        var window = tutorialSkipper.Window(new(900, 480), "", dim: .7f);
        speakerName = window.Title;
        var scene = window.Page.Group("Scene").Fill(0, 0, 0, 123);
        scene.Object.Add<Layer>(layer => layer.Clips = true);
        speaker = scene.Picture("finch", 324).AnchorAt(0, 0, 324, 324, 12, -63);
        question = window.Page.Text("", Theme.OnPaper(Theme.Heading, Weight.Bold), wrap: Wrap.Words).Fill(351, 24, 36, 129).Named("Msg");
        var answers = window.Page.Row(18, along: Align.Center).AtBottom(24, 90, 24, 24);
        answers.Button(Lang.Get("ui_btn_skip"), Theme.Steel, () => qz_tutorialmanager.instance.OrNull()?.SkipTutorial()).Sized(399, 90);
        answers
            .Button(Lang.Get("ui_btn_continue"), Theme.Amber, () => qz_tutorialmanager.instance.OrNull()?.ResumeTutorial())
            .Sized(399, 90);
        tutorialSkipper.Active = false;
    }

    public void AskToSkip(string text)
    {
        TFUtil.SetUiText(question, text);
        TFUtil.SetUiText(speakerName, Nations.AdjutantName);
        speaker.Picture = AdjutantPicture;
        tutorialSkipper.Active = true;
    }

    public void StopAsking() => tutorialSkipper.Active = false;

    void PlaceSkip()
    {
        // The question has a skip button of its own
        skipButton.Object.Active = CanSkip && !IsAsking;
        if (!skipButton.Object.Active)
            return;
        if (PlaceBesideCross())
            return;
        // At home, below the player's name; in a battle, beside the opponent's name, because the retreat button is below that
        if (TFGrid.gridMyVill)
            skipButton.At(132, 171, SkipWidth, SkipHeight);
        else
            skipButton.At(426, 33, SkipWidth, SkipHeight);
    }

    /// <summary>
    /// Puts the skip button on the frame of the front window, beside the button that closes it. Returns false if the title
    /// leaves no room.
    /// </summary>
    bool PlaceBesideCross()
    {
        // The map of a campaign covers the window that it was opened from
        if (FrontWindow() is not { } window || UI_PopupMapSelect.instance.OrNull() is { Object.ActiveInTree: true })
            return false;
        var place = World.Interface.OnScreen(window.Object);
        var name = World.Interface.OnScreen(window.Title.Object.Parent!);
        var start = EndOf(place) - CrossWidth - SkipWidth;
        if (start <= EndOf(name) + MinGap)
            return false;
        skipButton.At(start, (World.ScreenSize.Y - place.Top) / World.Interface.Scale + 15, SkipWidth, SkipHeight);
        return true;
    }

    Window? FrontWindow() =>
        World.Interface.WindowsOn(Screens.Popups).LastOrDefault(window => window.Object.Require<Box>().Size.X > Window.Small.X);

    /// <summary>
    /// Returns the end of an area in reading direction: its right edge or, in languages written from right to left, its left
    /// edge.
    /// </summary>
    float EndOf(Area place) => (World.Interface.RightToLeft ? World.ScreenSize.X - place.X : place.Right) / World.Interface.Scale;
}
