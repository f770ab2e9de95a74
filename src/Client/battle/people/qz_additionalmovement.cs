namespace Foothold.Client;

/// <summary>
/// Small movements of a picture beside its frames: swaying at rest, bobbing on the way, and the kick of a gun. It moves the
/// object that it sits on, so that must be another one than what walks.
/// </summary>
public sealed partial class qz_additionalmovement : Component
{
    public enum AddMovePhase
    {
        WALK,
        ATTACK,
        IDLE,
    }

    public AddMovePhase phase = AddMovePhase.IDLE;

    /// <summary>It moves at rest and on its way, and not only when it fires.</summary>
    public bool act;

    /// <summary>How far, how often and how long.</summary>
    public Vector3 walkMagnitude;
    public Vector3 idleMagnitude;
    public float walkFrequency = 1;
    public float walkLength = 1;
    public float idleFrequency = 1;
    public float idleLength = 1;

    /// <summary>No two times are alike.</summary>
    public float walkFrequencyRandomBottom = 1;
    public float walkFrequencyRandomCap = 1;
    public float walkMagnitudeRandomBottom = 1;
    public float walkMagnitudeRandomCap = 1;
    public float idleFrequencyRandomBottom = 1;
    public float idleFrequencyRandomCap = 1;
    public float idleMagnitudeRandomBottom = 1;
    public float idleMagnitudeRandomCap = 1;

    /// <summary>At rest it moves as on its way, only less.</summary>
    public bool useWalkProperty;
    public float ratioPerWalk = 1;
    public EasingType walkEasingFunctionType;
    public EasingType idleEasingFunctionType;
    public EasingType attackEasingFunctionType;
    public float attackMagnitude;
    public float attackLength = 1;

    /// <summary>Where the gun points, as one of sixteen sides.</summary>
    public Func<int>? side;

    Vector3 currentMagnitude;
    Vector3 attackDirection;
    float timestack;
    float frequencyThisTurn;
    float lengthOverTime;
    float attackLengthOverTime;
    int attackCount;

    protected override void OnCreated() =>
        frequencyThisTurn =
            phase == AddMovePhase.WALK
                ? Often(1, walkFrequency, walkFrequencyRandomBottom, walkFrequencyRandomCap)
                : Often(1, idleFrequency, idleFrequencyRandomBottom, idleFrequencyRandomCap);

    /// <summary>A shot has left.</summary>
    public void QueueAttack() => attackCount = 1;

    protected override void OnFrame()
    {
        if (act)
            UpdateByFrame();
        if (attackCount > 0)
        {
            attackLengthOverTime = attackLength;
            attackCount = 0;
            attackDirection = -attackMagnitude * Headings.Way(side?.Invoke() ?? 0);
        }
        if (attackLengthOverTime <= 0)
            return;
        attackLengthOverTime = MathF.Max(0, attackLengthOverTime - Clock.FrameTime);
        Object.LocalPosition = attackDirection * GetTypeFunc(attackEasingFunctionType)(attackLengthOverTime / attackLength);
    }

    public void UpdateByFrame()
    {
        if (phase == AddMovePhase.ATTACK)
            return;
        var walks = phase == AddMovePhase.WALK;
        var part = useWalkProperty && !walks ? ratioPerWalk : 1;
        var length = walks ? walkLength : idleLength;
        if ((timestack += Clock.FrameTime) > frequencyThisTurn)
        {
            timestack = 0;
            lengthOverTime = part * length;
            currentMagnitude =
                part
                * (
                    walks || useWalkProperty
                        ? Vary(walkMagnitude, walkMagnitudeRandomBottom, walkMagnitudeRandomCap)
                        : Vary(idleMagnitude, idleMagnitudeRandomBottom, idleMagnitudeRandomCap)
                );
            frequencyThisTurn = walks
                ? Often(1, walkFrequency, walkFrequencyRandomBottom, walkFrequencyRandomCap)
                : Often(part, idleFrequency, idleFrequencyRandomBottom, idleFrequencyRandomCap);
        }
        if (lengthOverTime <= 0)
            return;
        lengthOverTime = MathF.Max(0, lengthOverTime - Clock.FrameTime);
        Object.LocalPosition =
            currentMagnitude * GetTypeFunc(walks ? walkEasingFunctionType : idleEasingFunctionType)(lengthOverTime / length);
    }

    float Often(float part, float frequency, float least, float most) => part * frequency * World.Effects.Between(least, most);

    Vector3 Vary(Vector3 size, float least, float most)
    {
        var x = World.Effects.Between(least, most);
        var y = World.Effects.Between(least, most);
        return size * new Vector3(x, y, World.Effects.Between(least, most));
    }
}
