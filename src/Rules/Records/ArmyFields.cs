using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields of units, ships and pieces of equipment.</summary>
public static class ArmyFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] Json record)
    {
        /// <summary>The unit's row in SpecUnit, such as <see cref="UnitId.Rifleman"/>.</summary>
        public int UnitType
        {
            get => record["spec_unit_id"].Int;
            set => record["spec_unit_id"] = value;
        }

        /// <summary>The level of all units of a type; 0 before they are researched.</summary>
        public int TechLevel
        {
            get => record["tech_lv"].Int;
            set => record["tech_lv"] = value;
        }

        /// <summary>The ship's row in SpecShip.</summary>
        public int ShipType
        {
            get => record["spec_ship_id"].Int;
            set => record["spec_ship_id"] = value;
        }

        /// <summary>The number of a piece of equipment, which no other piece of the same player has.</summary>
        public int ItemId
        {
            get => record["equip_parts_idx"].Int;
            set => record["equip_parts_idx"] = value;
        }

        /// <summary>The row of a piece of equipment in SpecEquipParts.</summary>
        public int ItemType
        {
            get => record["spec_id"].Int;
            set => record["spec_id"] = value;
        }

        /// <summary>
        /// The units or the building that a piece of equipment belongs to: a row in SpecUnit, or a building's unique number. -1 if the
        /// piece is in the store.
        /// </summary>
        public int WearerId
        {
            get => record["bind_unit_id"].Int;
            set => record["bind_unit_id"] = value;
        }
    }
}
