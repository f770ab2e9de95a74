using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// What the tour lays over everything else: somebody who speaks, a light on the key that is to be pressed, and the way out.
/// </summary>
public sealed partial class TourScreen : Component
{
    /// <summary>Over all windows and questions, but below the one whether to quit.</summary>
    const int Order = 21;

    public static readonly Template Template = new("UI New/Tour", root => root.OnCanvas(Order).Add<TourScreen>().Build())
    {
        Sample = root =>
        {
            var screen = root.Need<TourScreen>();
            screen.Show(true);
            screen.Say(Lang.Get("NPCA_dlog_sc2_03"));
        },
    };

    SceneObject focus = null!;
    SceneObject block = null!;
    TourLight? subject;

    static string Who => Nations.Adjutant;

    /// <summary>Nothing is told or pointed at: what lies below can be touched.</summary>
    public bool IsFree
    {
        set => block.Active = !value;
    }

    void Build()
    {
        // Whatever lies below waits until the tour points at it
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

    /// <summary>A part of the screen in the light, or news, for a second or until something else is shown.</summary>
    /// <param name="then">After that second.</param>
    public void ShowFocus(string path, qz_tutorialTimedObject.OnTimeComplete? then)
    {
        qz_tutorialTimedObject.FlushObjects();
        if (qz_bundlemanager.GetSafePrefab(path)?.Make(focus) is { } overlay)
            overlay.GetOrAdd<qz_tutorialTimedObject>().SetDelayType(then, 1);
    }

    /// <summary>What he is about to speak of, by its name; nothing, and all is equally bright.</summary>
    public void Turn(string? name)
    {
        subject.OrNone()?.Object.Destroy();
        subject = null;
        if (name is not null && qz_tutorialmanager.instance!.GetObject(name) is { ActiveInTree: true })
            subject = focus.Put<TourLight>("Subject", light => light.key = name);
    }

    protected override void OnFrame()
    {
        // The end of a battle is the player's own to look at, and no step points at a message: whoever gets one can always answer it
        Object.Need<Canvas>().Order =
            BattleCourse.Now.isShowPopUp ? Screens.Hud
            : PopUp.IsShown ? Screens.Messages - 1
            : Order;
        PlaceSkip();
    }
}
