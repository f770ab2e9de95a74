using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// The tutorial's interface on top of all other screens: the adjutant's words, the highlight on the button to press, and the
/// skip button.
/// </summary>
public sealed partial class TutorialScreen : Component
{
    /// <summary>
    /// The order of the tutorial's canvas: in front of all windows and questions, but behind the question whether to quit.
    /// </summary>
    const int Order = 21;

    public static readonly Template Template = new("UI New/Tour", root => root.OnCanvas(Order).Add<TutorialScreen>().Build())
    {
        Sample = root =>
        {
            var screen = root.Require<TutorialScreen>();
            screen.Show(true);
            screen.Say(Lang.Get("NPCA_dlog_sc2_03"));
        },
    };

    SceneObject focus = null!;
    SceneObject block = null!;
    TutorialHighlight? subject;

    static string AdjutantPicture => Nations.Adjutant;

    /// <summary>Whether the player can use the screens underneath, because nothing is being explained.</summary>
    public bool IsFree
    {
        set => block.Active = !value;
    }

    void Build()
    {
        // Everything underneath is blocked until the tutorial points at it
        block = this.Tint(SKColors.Transparent).Fill().Object;
        focus = this.Group("Focus").Object;
        BuildLight();
        BuildSpeech();
        BuildSkip();
        Show(false);
    }

    public void Show(bool isSeen)
    {
        Object.Active = isSeen;
        if (isSeen)
            return;
        qz_tutorialTimedObject.FlushObjects();
        HighlightSubject(null);
        Say(null);
        tipObject.Hide();
        PointAt(null);
    }

    /// <summary>Shows one of the overlays in TutorialFocus.</summary>
    /// <param name="then">
    /// Called after a second, or when the overlay's animation has finished. If null, the overlay stays until something else is
    /// shown.
    /// </param>
    public void ShowFocus(string path, qz_tutorialTimedObject.OnTimeComplete? then)
    {
        qz_tutorialTimedObject.FlushObjects();
        if (qz_bundlemanager.GetSafePrefab(path)?.Make(focus) is { } overlay)
            overlay.GetOrAdd<qz_tutorialTimedObject>().SetDelayType(then, 1);
    }

    /// <summary>Highlights the part of the screen that the adjutant talks about, by its name; null ends that.</summary>
    public void HighlightSubject(string? name)
    {
        subject.OrNull()?.Object.Destroy();
        subject = null;
        if (name is not null && qz_tutorialmanager.instance!.GetObject(name) is { ActiveInTree: true })
            subject = focus.Put<TutorialHighlight>("Subject", light => light.key = name);
    }

    protected override void OnFrame()
    {
        // Results of battles and messages appear above the tutorial, because no step points at them and the player must be
        // able to answer them
        Object.Require<Canvas>().Order =
            BattleState.Now.isShowPopUp ? Screens.Hud
            : PopUp.IsShown ? Screens.Messages - 1
            : Order;
        PlaceSkip();
    }
}
