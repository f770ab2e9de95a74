using SkiaSharp;

namespace Foothold.Client;

/// <summary>What was just collected, over the building that it came from.</summary>
public sealed class GainResourceFx : Component
{
    const float SmallPart = 0.2f;
    const float LargePart = 0.6f;
    const float SmallRate = 5;
    const float LargeRate = 100;
    const float Small = 0.1f;
    const float Rise = 20;
    const double Seconds = 2;
    const double GrowSeconds = 1;
    const double ShrinkAfter = 1.6;
    const double ShrinkSeconds = 0.4;

    public static readonly Template Template = new(
        "FX/GainResourceFx",
        root =>
        {
            var words = root.Text("", Look.OnField(Look.Title, Weight.Heavy), Align.Center).Hang(.5f, .5f, 0, 0);
            root.Add<Particles>(sparks =>
            {
                sparks.Life = 0.8f;
                sparks.Speed = 2;
                sparks.Spread = 40;
                sparks.FadeOut = 0.4f;
                sparks.Emits = false;
            });
            root.Add<GainResourceFx>(popup => popup.text = words);
        }
    );

    static readonly SKColor[] iconColor = [Look.Gold, Look.Iron, Look.Gas, Look.Titanium];

    Label text = null!;

    public void Init(int paramResIndex, float amount, float maxCapacity)
    {
        var system = Object.Need<Particles>();
        system.Clip = World.Sprites.Clip($"sparkle-{Res.Icons[paramResIndex]}");
        system.Rate = RateOf(amount / maxCapacity);
        system.Play();
        text.Text = "+" + TFUtil.NumberFormat(amount);
        text.Style = text.Style.In(iconColor[paramResIndex]);
        var label = text.Object;
        World.Tweens.Scale(label).From(new(Small), GrowSeconds, Ease.OutBack);
        World.Tweens.LocalPosition(label).Y.To(Rise, GrowSeconds, Ease.OutBack);
        World.Tweens.Scale(label).To(new(Small), ShrinkSeconds, Ease.InExpo).After(ShrinkAfter);
        Object.DestroyAfter(Seconds);
    }

    /// <summary>Sparks a second: the fuller the store was, the more.</summary>
    static float RateOf(float part) => SmallRate + Math.Clamp((part - SmallPart) / (LargePart - SmallPart), 0, 1) * (LargeRate - SmallRate);
}
