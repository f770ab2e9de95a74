using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>Highlights what is to be pressed: a button on some screen, or a place on the field.</summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>The size of the area that can be pressed, and what the highlight looks like.</summary>
    public readonly record struct FrameSet(float Width, float Height, bool IsRound = false)
    {
        public Vector2 Size => new(Width, Height);
    }

    public static readonly FrameSet iconFrameSet = new(190, 190);
    public static readonly FrameSet icon_unitFrameSet = new(220, 286);
    public static readonly FrameSet menuFrameSet = new(500, 580);
    public static readonly FrameSet gameModeFrameSet = new(617, 887);
    public static readonly FrameSet groundFrameSet = new(150, 115, true);
    public static readonly FrameSet roundFrameSet = new(150, 150, true);

    static readonly FrozenDictionary<string, FrameSet> frames = new Dictionary<string, FrameSet>
    {
        ["null"] = iconFrameSet,
        ["icon"] = iconFrameSet,
        ["icon_unit"] = icon_unitFrameSet,
        ["menu"] = menuFrameSet,
        ["menu_storymode"] = gameModeFrameSet,
        ["ground"] = groundFrameSet,
        ["round_icon"] = roundFrameSet,
    }.ToFrozenDictionary();

    /// <summary>What pressing the highlight does.</summary>
    public tutorialFunc? reservedFunc;

    /// <summary>What is highlighted.</summary>
    public SceneObject? buttonTarget;

    /// <summary>Whether a key may do what it does: while the tour runs, only the one in the light.</summary>
    public static bool Lets(SceneObject button) => !isTutorialRunning || instance.OrNull()?.buttonTarget == button;

    void SetFocusFrame(string kind)
    {
        if (frames.TryGetValue(kind, out var frame))
            screen.SetFrame(frame);
        else if (kind == "flush")
            qz_tutorialTimedObject.FlushObjects();
        else
            screen.ShowFocus(kind, kind.Contains("_HINT") ? null : Proceed);
    }

    void PointAtButton(TutorialUnit step)
    {
        if (playIntro)
            RevealControls(step.buttonObject);
        // The skill needs its energy before its button can be pressed
        if (tutorialList.TryGetValue(step.nextKey, out var next) && casts.TryGetValue(next.buttonObject, out var cast))
            SetEnergy(cast.Energy);
        SetInputPosition(GetObject(step.buttonObject));
        reservedFunc = () =>
        {
            if (step.type == TutorialType.ARROW_TIME_RESUME)
                Clock.Scale = 1;
            var button = ButtonOf(buttonTarget!);
            if (button is Toggle tab)
                tab.IsOn = true;
            else
                button.Click();
            // Nobody breaks off a battle that the story leads him through
            if (GetObject("RETREAT_BUTTON") is { } retreat)
                retreat.Active = false;
        };
    }

    /// <summary>Whatever is highlighted can be pressed, even if it was disabled before.</summary>
    void SetInputPosition(SceneObject? target)
    {
        buttonTarget = target;
        if (target is not null && !qz_worldUITarget._instance.Exists())
            ButtonOf(target).Interactable = true;
    }

    static Button ButtonOf(SceneObject target) => target.GetInChildren<Button>(alsoInactive: true).First();

    /// <summary>A button may appear later than its step, and lists recreate theirs.</summary>
    void UpdateHighlight()
    {
        if (reservedFunc is not null && !buttonTarget.Exists())
            SetInputPosition(GetObject(currentTutorial!.buttonObject));
        // The back button closed the question whether to retreat
        if (currentKey == "INTRO_35" && reservedFunc is not null && !buttonTarget.Exists())
            UI_VillageMenu.instance!.ExitBattle();
        screen.PointAt(reservedFunc is null ? null : buttonTarget);
    }

    void LeaveLight()
    {
        qz_worldUITarget._instance.OrNull()?.Object.Destroy();
        buttonTarget = null;
    }
}
