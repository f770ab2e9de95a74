namespace Foothold.Client;

/// <summary>An overlay that a step shows for a while. All overlays stay until they are removed together.</summary>
public sealed class qz_tutorialTimedObject : Component
{
    sealed class SessionState
    {
        public readonly List<SceneObject> tutorialTimedObjects = [];
    }

    public delegate void OnTimeComplete();

    public static List<SceneObject> tutorialTimedObjects => Session.Now.Of<SessionState>().tutorialTimedObjects;

    public OnTimeComplete? otc;

    /// <summary>How many seconds are left until the step continues.</summary>
    public float timedead;

    /// <summary>Whether the overlay is animated, and reports by itself when that has finished.</summary>
    public bool hasAnimator;

    protected override void OnCreated() => tutorialTimedObjects.Add(Object);

    public void SetDelayType(OnTimeComplete? otc, float time)
    {
        this.otc = otc;
        timedead = time;
    }

    protected override void OnFrame()
    {
        if (hasAnimator || timedead <= 0)
            return;
        timedead -= Clock.FrameTime;
        if (timedead <= 0)
            otc?.Invoke();
    }

    /// <summary>Removes the overlay, when its animation has finished.</summary>
    public void TriggerObject()
    {
        otc?.Invoke();
        FlushObjects();
    }

    public static void FlushObjects()
    {
        for (var i = tutorialTimedObjects.Count - 1; i >= 0; i--)
            tutorialTimedObjects[i].OrNull()?.Destroy();
        tutorialTimedObjects.Clear();
    }
}
