namespace Foothold.Client;

/// <summary>
/// Small movements of a picture: it sways, and its guns push it back. It moves the object that it sits on, so that must be another
/// one than what goes anywhere.
/// </summary>
public sealed partial class qz_additionalmovement : Component
{
    /// <summary>How far it sways, after how many seconds again, and how long it takes.</summary>
    public Vector3 idleMagnitude;
    public float idleFrequency = 1;
    public float idleLength = 1;
    public EasingType idleEasingFunctionType;

    /// <summary>No two times are alike: the least part of how far and of how often.</summary>
    public float idleMagnitudeRandomBottom = 1;
    public float idleFrequencyRandomBottom = 1;

    /// <summary>How far and how long a shot pushes it.</summary>
    public float attackMagnitude;
    public float attackLength = 1;
    public EasingType attackEasingFunctionType;

    /// <summary>Where its guns point, as one of sixteen sides.</summary>
    public int side;

    Vector3 currentMagnitude;
    float timestack;
    float frequencyThisTurn;
    float idleLengthOverTime;
    float attackLengthOverTime;

    protected override void OnCreated() => frequencyThisTurn = NextTurn();

    float NextTurn() => idleFrequency * World.Effects.Between(idleFrequencyRandomBottom, 1);

    /// <summary>A shot has left.</summary>
    public void QueueAttack() => attackLengthOverTime = attackLength;

    protected override void OnFrame()
    {
        timestack += Clock.FrameTime;
        if (timestack > frequencyThisTurn)
        {
            timestack = 0;
            frequencyThisTurn = NextTurn();
            idleLengthOverTime = idleLength;
            currentMagnitude = idleMagnitude * World.Effects.Between(idleMagnitudeRandomBottom, 1);
        }
        if (attackLengthOverTime > 0)
            Object.LocalPosition =
                -attackMagnitude * Headings.Way(side) * Pass(ref attackLengthOverTime, attackLength, attackEasingFunctionType);
        else if (idleLengthOverTime > 0)
            Object.LocalPosition = currentMagnitude * Pass(ref idleLengthOverTime, idleLength, idleEasingFunctionType);
    }

    float Pass(ref float left, float length, EasingType easing)
    {
        left = MathF.Max(0, left - Clock.FrameTime);
        return GetTypeFunc(easing)(left / length);
    }
}
