namespace Foothold.Client;

/// <summary>What is to be pressed lies in the light: a key of some screen, or a place on the field.</summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>How large a press on something in the light may be, and how the light looks.</summary>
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

    static readonly Dictionary<string, FrameSet> frames = new()
    {
        ["null"] = iconFrameSet,
        ["icon"] = iconFrameSet,
        ["icon_unit"] = icon_unitFrameSet,
        ["menu"] = menuFrameSet,
        ["menu_storymode"] = gameModeFrameSet,
        ["ground"] = groundFrameSet,
        ["round_icon"] = roundFrameSet,
    };

    /// <summary>What a press in the light does.</summary>
    public tutorialFunc? reservedFunc;

    /// <summary>What lies in the light.</summary>
    public SceneObject? buttonTarget;

    /// <summary>Whether a key may do what it does: while the tour runs, only the one in the light.</summary>
    public static bool Lets(SceneObject key) => !isTutorialRunning || instance.OrNone()?.buttonTarget == key;

    void SetFocusFrame(string kind)
    {
        if (frames.TryGetValue(kind, out var frame))
            screen.SetFrame(frame);
        else if (kind == "flush")
            qz_tutorialTimedObject.FlushObjects();
        else
            screen.ShowFocus(kind, kind.Contains("_HINT") ? null : GoOn);
    }

    void PointAtKey(TutorialUnit step)
    {
        if (playIntro)
            RevealControls(step.buttonObject);
        // A skill needs its energy before its key can be pressed
        if (tutorialList.TryGetValue(step.nextKey, out var next) && casts.TryGetValue(next.buttonObject, out var cast))
            SetEnergy(cast.Energy);
        SetInputPosition(GetObject(step.buttonObject));
        reservedFunc = () =>
        {
            if (step.type == TutorialType.ARROW_TIME_RESUME)
                Clock.Scale = 1;
            var key = KeyOf(buttonTarget!);
            if (key is Toggle tab)
                tab.IsOn = true;
            else
                key.Click();
            // Nobody breaks off a battle that the story leads him through
            if (GetObject("RETREAT_BUTTON") is { } retreat)
                retreat.Active = false;
        };
    }

    /// <summary>What lies in the light can be pressed, whatever kept it from that before.</summary>
    void SetInputPosition(SceneObject? target)
    {
        buttonTarget = target;
        if (target is not null && !qz_worldUITarget._instance.Exists())
            KeyOf(target).Interactable = true;
    }

    static Button KeyOf(SceneObject target) => target.GetInChildren<Button>(alsoInactive: true).First();

    /// <summary>A key may come later than its step, and lists make theirs anew.</summary>
    void KeepLight()
    {
        if (reservedFunc is not null && !buttonTarget.Exists())
            SetInputPosition(GetObject(currentTutorial!.buttonObject));
        // The back key closed the question whether to retreat
        if (currentKey == "INTRO_35" && reservedFunc is not null && !buttonTarget.Exists())
            UI_VillageMenu.instance!.ExitBattle();
        screen.PointAt(reservedFunc is null ? null : buttonTarget);
    }

    void LeaveLight()
    {
        qz_worldUITarget._instance.OrNone()?.Object.Destroy();
        buttonTarget = null;
    }
}
