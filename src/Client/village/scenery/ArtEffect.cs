namespace Foothold.Client;

/// <summary>Dust and heat that a movement raises in certain of its frames.</summary>
public sealed partial class ArtEffect : Component
{
    public Particles? punchEff;
    public Particles? hotEff;

    public void dustOn() => punchEff?.Play();

    public void heatOn() => hotEff?.Play();
}
