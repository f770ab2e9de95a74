namespace Foothold.Client;

/// <summary>Something that a step shows for a while. Anything already shown stays until everything is removed.</summary>
public sealed class qz_tutorialTimedObject : Component
{
    sealed class SessionState
    {
        public readonly List<SceneObject> tutorialTimedObjects = [];
    }

    public delegate void OnTimeComplete();

    public static List<SceneObject> tutorialTimedObjects => Session.Now.Of<SessionState>().tutorialTimedObjects;

    public OnTimeComplete? otc;

    /// <summary>Seconds that are left.</summary>
    public float timedead;

    /// <summary>It is animated, and reports by itself when it has finished.</summary>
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

    /// <summary>Its animation has finished.</summary>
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
