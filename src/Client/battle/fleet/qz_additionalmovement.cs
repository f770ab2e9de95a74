namespace Foothold.Client;

/// <summary>
/// Small movements of a picture: it sways, and recoils when firing. It moves its own object, so add it to a child of the
/// object that travels.
/// </summary>
public sealed partial class qz_additionalmovement : Component
{
    /// <summary>How far the object sways.</summary>
    public Vector3 idleMagnitude;

    /// <summary>Seconds between two movements.</summary>
    public float idleFrequency = 1;

    /// <summary>How many seconds one movement takes.</summary>
    public float idleLength = 1;
    public EasingType idleEasingFunctionType;

    // Each movement gets a random part of the distance and of the frequency: these are the smallest parts
    public float idleMagnitudeRandomBottom = 1;
    public float idleFrequencyRandomBottom = 1;

    // How far a shot pushes the object, and for how many seconds
    public float attackMagnitude;
    public float attackLength = 1;
    public EasingType attackEasingFunctionType;

    /// <summary>The direction in which the guns point, as one of sixteen.</summary>
    public int direction;

    Vector3 currentMagnitude;
    float timestack;
    float frequencyThisTurn;
    float idleLengthOverTime;
    float attackLengthOverTime;

    protected override void OnCreated() => frequencyThisTurn = NextTurn();

    float NextTurn() => idleFrequency * World.CosmeticDice.Between(idleFrequencyRandomBottom, 1);

    /// <summary>Starts the recoil from a shot.</summary>
    public void QueueAttack() => attackLengthOverTime = attackLength;

    protected override void OnFrame() => UpdateByFrame();

    public void UpdateByFrame()
    {
        timestack += Clock.FrameTime;
        if (timestack > frequencyThisTurn)
        {
            timestack = 0;
            frequencyThisTurn = NextTurn();
            idleLengthOverTime = idleLength;
            currentMagnitude = idleMagnitude * World.CosmeticDice.Between(idleMagnitudeRandomBottom, 1);
        }
        if (idleLengthOverTime > 0)
            Object.LocalPosition = currentMagnitude * Advance(ref idleLengthOverTime, idleLength, idleEasingFunctionType);
        if (attackLengthOverTime > 0)
            Object.LocalPosition =
                -attackMagnitude
                * Headings.Direction(direction)
                * Advance(ref attackLengthOverTime, attackLength, attackEasingFunctionType);
    }

    float Advance(ref float left, float length, EasingType easing)
    {
        left = MathF.Max(0, left - Clock.FrameTime);
        return GetTypeFunc(easing)(left / length);
    }
}
