namespace Foothold.Client;

/// <summary>Dust and heat that a movement raises in certain of its frames.</summary>
public sealed class ArtEffect : Component
{
    public Particles? punchEff;
    public Particles? hotEff;

    public void dustOn() => punchEff?.Play();

    public void dustOff() => punchEff?.Stop();

    public void heatOn() => hotEff?.Play();

    public void heatOff() => hotEff?.Stop();

    public void PrintFloat(float theValue) => Log.Debug($"PrintFloat is called with a value of {theValue}");
}
