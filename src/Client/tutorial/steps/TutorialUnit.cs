namespace Foothold.Client;

/// <summary>A step of the tutorial: the adjutant's words, the button or place to press, and what the step waits for.</summary>
public sealed class TutorialUnit(
    TutorialType type,
    string scriptKey,
    string nextKey,
    string buttonObject,
    string gameObject,
    string failbackKey,
    Vector3 cameraPosition,
    string delayType,
    string restartKey,
    string focusFrameType
)
{
    public readonly TutorialType type = type;
    public readonly string scriptKey = scriptKey;
    public string nextKey = nextKey;
    public readonly string restartKey = restartKey == "none" ? scriptKey : restartKey;
    public readonly string buttonObject = buttonObject;
    public readonly string gameObject = gameObject;
    public readonly string nextTutorialDelayType = delayType;

    /// <summary>The checkpoint from which players continue who leave during this step.</summary>
    public readonly string failbackKey = failbackKey;
    public readonly Vector3 cameraPosition = cameraPosition;

    /// <summary>
    /// The style of the highlight around a button, such as "icon"; or the path of an overlay in TutorialFocus. An overlay is
    /// shown for a second or, if its name ends with "_HINT", until a step has "flush" here.
    /// </summary>
    public string focusFrameType = focusFrameType;
    public string tipType = "";
    public string tipContents = "";

    /// <summary>If this is "focus", the adjutant says nothing, and the step ends with its overlay.</summary>
    public string subtype = "";

    /// <summary>The tab of the army screen that must be open.</summary>
    public string needPopupDepth1 = "";

    /// <summary>The camera's position for ARROW_CAMERA_MOVE and DIALOGUE_TIME_RESUME; other types use cameraPosition.</summary>
    public Vector3 cameraPosition_alt;
    public float zoomRatio;
    public float zoomTime = 0.5f;
    public bool zoomSet;
    public bool isTimeStop;
    public bool flushRunningUnits;

    /// <summary>Whether the tutorial can be skipped during this step.</summary>
    public bool canSkip = true;

    /// <summary>The part of the screen that the adjutant talks about, by its name. It is highlighted in the meantime.</summary>
    public string? subject;

    /// <summary>
    /// The condition that a step of the first battle waits for. It is checked every frame, because it may come true before the
    /// step begins, and then an event would be missed.
    /// </summary>
    public Func<bool>? condition;

    public TutorialUnit SetNext(string key)
    {
        nextKey = key;
        return this;
    }

    public TutorialUnit SetPopupDepth1(string screen)
    {
        needPopupDepth1 = screen;
        return this;
    }

    public TutorialUnit SetFlushUnit()
    {
        flushRunningUnits = true;
        return this;
    }

    public TutorialUnit SetTimeStop()
    {
        isTimeStop = true;
        return this;
    }

    public TutorialUnit SetSubType(string kind)
    {
        subtype = kind;
        return this;
    }

    public TutorialUnit SetZoomRatio(float ratio, float time = 0.5f)
    {
        zoomSet = true;
        zoomRatio = ratio;
        zoomTime = time;
        return this;
    }

    public TutorialUnit SetFocusFrame(string frame)
    {
        focusFrameType = frame;
        return this;
    }

    public TutorialUnit SetTip(string kind, string contents)
    {
        tipType = kind;
        tipContents = contents;
        return this;
    }

    public TutorialUnit SetCameraAltPosition(float x, float y, float z)
    {
        cameraPosition_alt = new(x, y, z);
        return this;
    }

    public TutorialUnit SetNoSkip()
    {
        canSkip = false;
        return this;
    }

    public TutorialUnit SetSubject(string key)
    {
        subject = key;
        return this;
    }

    public TutorialUnit SetCondition(Func<bool> hasHappened)
    {
        condition = hasHappened;
        return this;
    }
}
