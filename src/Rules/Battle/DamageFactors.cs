namespace Foothold.Rules;

/// <summary>
/// What a weapon's damage is multiplied with, by the target's armour. All buildings, whatever they are made of, share one
/// factor.
/// </summary>
public readonly record struct DamageFactors(float Man, float Ac, float Tank, float Building)
{
    public float Against(Armour target) =>
        target switch
        {
            Armour.Man => Man,
            Armour.Ac => Ac,
            Armour.Tank => Tank,
            Armour.Wood or Armour.Concrete or Armour.steel => Building,
            _ => 1,
        };
}
