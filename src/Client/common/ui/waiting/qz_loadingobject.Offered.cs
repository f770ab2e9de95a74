namespace Foothold.Client;

/// <summary>A label whose dots show that the game hasn't stopped.</summary>
public sealed class qz_loadingobject : Component
{
    const double StepSeconds = 0.35;
    const int MaxDots = 4;

    protected override void OnEnabled() => Run(Count());

    IEnumerator<Wait> Count()
    {
        for (var dots = 1; ; dots = dots < MaxDots ? dots + 1 : 0)
        {
            yield return Wait.Seconds(StepSeconds);
            Object.Require<Label>().Text = "Now Loading" + new string('.', dots);
        }
    }
}
