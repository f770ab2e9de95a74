namespace Foothold.Client;

/// <summary>Dust and heat raised at certain frames of an animation.</summary>
public sealed partial class ArtEffect : Component
{
    public Particles? punchEff;
    public Particles? hotEff;

    public void dustOn() => punchEff?.Play();

    public void heatOn() => hotEff?.Play();
}
