namespace Foothold.Client;

/// <summary>
/// Sparkles and a number above a place where resources were collected. The fuller the store was, the more sparkles there are.
/// </summary>
public sealed class GainResourceFx : Component
{
    public static readonly Template Template = new(
        "FX/GainResourceFx",
        root =>
        {
            root.Add<Particles>(sparkles =>
            {
                sparkles.Loops = true;
                sparkles.Radius = 2;
                sparkles.Size = new(0.3f, 0.6f);
                sparkles.Life = new(0.6f, 1);
                sparkles.Speed = new(2, 5);
                sparkles.FadeOut = 0.4f;
            });
            root.Add<GainResourceFx>();
        }
    );

    const double ShownSeconds = 2;

    // The sparkles per second: few up to the first fraction of the store, many from the second one on
    const float smallRate = 5;
    const float largeRate = 100;
    const float smallPercent = 0.2f;
    const float largePercent = 0.6f;

    public void Init(int paramResIndex, float amount, float maxCapacity)
    {
        var sparkles = Object.Require<Particles>();
        sparkles.Clip = World.Sprites.Clip($"sparkle-{(ResourceBox.ResType)paramResIndex}");
        var part = Math.Clamp((amount / MathF.Max(1, maxCapacity) - smallPercent) / (largePercent - smallPercent), 0, 1);
        sparkles.Rate = float.Lerp(smallRate, largeRate, part);
        sparkles.Play();
        Effect.Instance.ShowNumber(Object.Position, paramResIndex, amount);
        DestroySelf();
    }

    public void DestroySelf() => Object.DestroyAfter(ShownSeconds);
}
