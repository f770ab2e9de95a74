using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// What the tutorial puts on top of everything else: somebody who speaks, a highlight on the button to press, and the way out.
/// </summary>
public sealed partial class TutorialScreen : Component
{
    /// <summary>On top of all windows and questions, but below the question whether to quit.</summary>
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

    static string Who => Nations.Adjutant;

    /// <summary>Nothing is being said or pointed at: whatever is underneath can be touched.</summary>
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
        Turn(null);
        Say(null);
        tipObject.Hide();
        PointAt(null);
    }

    /// <summary>Highlights a part of the screen, or shows news, for a second or until something else is shown.</summary>
    /// <param name="then">Called after that second.</param>
    public void ShowFocus(string path, qz_tutorialTimedObject.OnTimeComplete? then)
    {
        qz_tutorialTimedObject.FlushObjects();
        if (qz_bundlemanager.GetSafePrefab(path)?.Make(focus) is { } overlay)
            overlay.GetOrAdd<qz_tutorialTimedObject>().SetDelayType(then, 1);
    }

    /// <summary>Highlights what the adjutant is about to talk about, by its name; null makes everything equally bright.</summary>
    public void Turn(string? name)
    {
        subject.OrNull()?.Object.Destroy();
        subject = null;
        if (name is not null && qz_tutorialmanager.instance!.GetObject(name) is { ActiveInTree: true })
            subject = focus.Put<TutorialHighlight>("Subject", light => light.key = name);
    }

    protected override void OnFrame()
    {
        // The end of a battle is left to the player, and no step points at a message: it can always be answered
        Object.Require<Canvas>().Order =
            BattleState.Now.isShowPopUp ? Screens.Hud
            : PopUp.IsShown ? Screens.Messages - 1
            : Order;
        PlaceSkip();
    }
}
