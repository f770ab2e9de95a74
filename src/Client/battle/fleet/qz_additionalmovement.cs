namespace Foothold.Client;

/// <summary>
/// Small movements of a picture: it sways, and recoils when firing. It moves its own object, so put it on a child of whatever
/// travels.
/// </summary>
public sealed partial class qz_additionalmovement : Component
{
    /// <summary>How far it sways.</summary>
    public Vector3 idleMagnitude;

    /// <summary>Seconds between two movements.</summary>
    public float idleFrequency = 1;

    /// <summary>Seconds that each takes.</summary>
    public float idleLength = 1;
    public EasingType idleEasingFunctionType;

    // No two are alike: the smallest fraction of distance and of frequency
    public float idleMagnitudeRandomBottom = 1;
    public float idleFrequencyRandomBottom = 1;

    // How far and for how many seconds a shot pushes it
    public float attackMagnitude;
    public float attackLength = 1;
    public EasingType attackEasingFunctionType;

    /// <summary>The direction of its guns, as one of sixteen.</summary>
    public int side;

    Vector3 currentMagnitude;
    float timestack;
    float frequencyThisTurn;
    float idleLengthOverTime;
    float attackLengthOverTime;

    protected override void OnCreated() => frequencyThisTurn = NextTurn();

    float NextTurn() => idleFrequency * World.CosmeticDice.Between(idleFrequencyRandomBottom, 1);

    /// <summary>A shot has been fired.</summary>
    public void QueueAttack() => attackLengthOverTime = attackLength;

    protected override void OnFrame()
    {
        timestack += Clock.FrameTime;
        if (timestack > frequencyThisTurn)
        {
            timestack = 0;
            frequencyThisTurn = NextTurn();
            idleLengthOverTime = idleLength;
            currentMagnitude = idleMagnitude * World.CosmeticDice.Between(idleMagnitudeRandomBottom, 1);
        }
        if (attackLengthOverTime > 0)
            Object.LocalPosition =
                -attackMagnitude * Headings.Direction(side) * Pass(ref attackLengthOverTime, attackLength, attackEasingFunctionType);
        else if (idleLengthOverTime > 0)
            Object.LocalPosition = currentMagnitude * Pass(ref idleLengthOverTime, idleLength, idleEasingFunctionType);
    }

    float Pass(ref float left, float length, EasingType easing)
    {
        left = MathF.Max(0, left - Clock.FrameTime);
        return GetTypeFunc(easing)(left / length);
    }
}
