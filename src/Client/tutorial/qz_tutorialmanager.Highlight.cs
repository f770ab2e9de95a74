using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>Highlights what the player is to press: a button, or a place on the field.</summary>
public sealed partial class qz_tutorialmanager
{
    /// <summary>The size of the area that the player can press, and the shape of the highlight.</summary>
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

    /// <summary>Carries out what the highlighted button does. Null if the step has none.</summary>
    public tutorialFunc? reservedFunc;

    /// <summary>The highlighted button or place.</summary>
    public SceneObject? buttonTarget;

    /// <summary>Whether a button reacts to a press: while the tutorial runs, only the highlighted one does.</summary>
    public static bool Allows(SceneObject button) => !isTutorialRunning || instance.OrNull()?.buttonTarget == button;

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
        // A skill's button can only be pressed if there is energy for the skill
        if (tutorialList.TryGetValue(step.nextKey, out var next) && casts.TryGetValue(next.buttonObject, out var cast))
            SetEnergy(cast.Energy);
        SetInputPosition(GetObject(step.buttonObject));
        reservedFunc = () =>
        {
            if (step.type == TutorialType.ARROW_TIME_RESUME)
                Clock.Scale = 1;
            var button = ButtonOf(buttonTarget!);
            pressed = button;
            if (button is Toggle tab)
                tab.IsOn = true;
            else
                World.Interface.OnBehalfOf(button, button.Click);
            // The player can't retreat from a battle that is part of the tutorial
            if (GetObject("RETREAT_BUTTON") is { } retreat)
                retreat.Active = false;
        };
    }

    /// <summary>Highlights a button, and enables it if it was disabled.</summary>
    void SetInputPosition(SceneObject? target)
    {
        buttonTarget = target;
        if (target is not null && !qz_worldUITarget._instance.Exists())
            ButtonOf(target).Interactable = true;
    }

    static Button ButtonOf(SceneObject target) => target.GetInChildren<Button>(alsoInactive: true).First();

    /// <summary>
    /// Looks for the step's button again if it doesn't exist: it may appear later than its step, and lists recreate theirs.
    /// </summary>
    void UpdateHighlight()
    {
        if (reservedFunc is not null && !buttonTarget.Exists())
            SetInputPosition(GetObject(currentTutorial!.buttonObject));
        // The player has closed the question whether to retreat with the back button, so ask it again
        if (currentKey == "INTRO_35" && reservedFunc is not null && !buttonTarget.Exists())
            UI_VillageMenu.instance!.ExitBattle();
        screen.PointAt(reservedFunc is null ? null : buttonTarget);
    }

    void EndHighlight()
    {
        qz_worldUITarget._instance.OrNull()?.Object.Destroy();
        buttonTarget = null;
    }
}
