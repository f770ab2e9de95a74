namespace Foothold.Rules;

/// <summary>
/// The factors by which a weapon's damage is multiplied, one for each kind of armour. All buildings, whatever they are made of, share
/// one.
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
