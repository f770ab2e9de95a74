namespace Foothold.Rules;

/// <summary>Everything that goals can count. The table says which goal counts what.</summary>
public enum Deed
{
    building_levels,
    command_centre,
    units_trained,
    collected_gold,
    collected_iron,
    collected_gas,
    collected_titanium,
    raids_won,
    campaign_stars,
    friends,
}
