namespace Foothold.Client;

/// <summary>Something that a step shows for a while. What has been shown stays until all of it is taken away.</summary>
public sealed class qz_tutorialTimedObject : Component
{
    public delegate void OnTimeComplete();

    public static List<SceneObject> tutorialTimedObjects => Session.Now.tourObjects;

    public OnTimeComplete? otc;

    /// <summary>Seconds that are left.</summary>
    public float timedead;

    /// <summary>It moves, and says itself when it has been seen.</summary>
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

    /// <summary>It has moved to its end.</summary>
    public void TriggerObject()
    {
        otc?.Invoke();
        FlushObjects();
    }

    public static void FlushObjects()
    {
        for (var i = tutorialTimedObjects.Count - 1; i >= 0; i--)
            tutorialTimedObjects[i].OrNone()?.Destroy();
        tutorialTimedObjects.Clear();
    }
}
