namespace Foothold.Client;

/// <summary>How a movement builds up and dies away. The time in these formulas runs from 1 down to 0.</summary>
public sealed partial class qz_additionalmovement
{
    public enum EasingType
    {
        trigonometric,
        squareTrigonometric,
        linearIncrease,
        linearDecrease,
        linearCamel,
        linearValley,
        exponentialIncrease,
        exponentialDecrease,
        outElastic,
        inOutBack,
        inOutBackToZero,
        exponentialResonance,
    }

    static readonly Func<float, float>[] easings =
    [
        trigonometric,
        squareTrigonometric,
        linearIncrease,
        linearDecrease,
        linearCamel,
        linearValley,
        exponentialIncrease,
        exponentialDecrease,
        outElastic,
        inOutBack,
        inOutBackToZero,
        exponentialResonance,
    ];

    public static float trigonometric(float t) => MathF.Sin(MathF.PI * t);

    public static float squareTrigonometric(float t) => trigonometric(t) * trigonometric(t);

    public static float linearIncrease(float t) => 1 - t;

    public static float linearDecrease(float t) => t;

    public static float linearCamel(float t) => 2 * MathF.Min(t, 1 - t);

    public static float linearValley(float t) => 1 - linearCamel(t);

    public static float exponentialIncrease(float t) => (1 - t) * (1 - t);

    public static float exponentialDecrease(float t) => t * t;

    public static float outElastic(float t) => 1 - t + (1 - t * t) * MathF.Sin(6 * MathF.PI * (1 - t));

    public static float inOutBack(float t) => inOutBackToZero(1 - t);

    public static float inOutBackToZero(float t) => t + 0.5f * MathF.Sin(2 * MathF.PI * t + MathF.PI);

    public static float exponentialResonance(float t) => 1.4f * t * t * MathF.Sin(2 * MathF.PI * (1 - t));

    public static Func<float, float> GetTypeFunc(EasingType _ease) =>
        (int)_ease is >= 0 and var at && at < easings.Length ? easings[at] : trigonometric;
}
