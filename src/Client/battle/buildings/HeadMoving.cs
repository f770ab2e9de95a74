namespace Foothold.Client;

/// <summary>Turns the gun of a building after somebody, or now and then to any side.</summary>
public sealed class HeadMoving : Component
{
    const float Sooner = 0.8f;
    const float Later = 1.2f;

    /// <summary>It follows its target instead of looking around.</summary>
    public bool isTarget;

    /// <summary>It looks straight on while it follows nobody.</summary>
    public bool dontHeadMove;
    public SceneObject? target;

    /// <summary>Sixteenths of a turn in a second, and the seconds from one look to the next.</summary>
    public float moveSpeed = 10;
    public float randomChangeTime = 5;
    public int targetAngleIndex;
    public int nowAngleIndex;
    BuildingBattle? bld;
    float timer;

    protected override void OnCreated() => bld = Get<BuildingBattle>();

    protected override void OnEnabled()
    {
        if (!isTarget)
            Run(LookAround());
    }

    IEnumerator<Wait> LookAround()
    {
        double pause = randomChangeTime * World.Effects.Between(Sooner, Later);
        while (!isTarget)
        {
            targetAngleIndex = World.Effects.Between(0, Headings.Count);
            yield return Wait.Seconds(pause);
        }
    }

    protected override void OnPhysicsStep()
    {
        if (isTarget && target.Exists())
            targetAngleIndex = Headings.Of(target.Position - Object.Position);
        if (!isTarget && dontHeadMove || nowAngleIndex == targetAngleIndex)
        {
            timer = 0;
            return;
        }
        if ((timer += (float)Clock.Step * moveSpeed) < 1)
            return;
        timer--;
        nowAngleIndex = Headings.Next(nowAngleIndex, targetAngleIndex, 1);
        if (bld?.headSprite is { } head)
            head.Heading = nowAngleIndex;
    }

    public bool GetTargetAngleCheck(int dirBodySnap) => target.Exists() && dirBodySnap == Headings.Of(target.Position - Object.Position);
}
