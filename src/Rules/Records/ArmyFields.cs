using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields of units, ships and pieces of equipment.</summary>
public static class ArmyFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] IRecord record)
    {
        /// <summary>The unit's row in SpecUnit, such as <see cref="UnitId.Rifleman"/>.</summary>
        public int UnitType
        {
            get => record.Int("spec_unit_id");
            set => record["spec_unit_id"] = value;
        }

        /// <summary>The level of all units of a type; 0 before they are researched.</summary>
        public int TechLevel
        {
            get => record.Int("tech_lv");
            set => record["tech_lv"] = value;
        }

        /// <summary>The ship's row in SpecShip.</summary>
        public int ShipType
        {
            get => record.Int("spec_ship_id");
            set => record["spec_ship_id"] = value;
        }

        /// <summary>The last of a ship's skill slots that contain its own skills; 0 if there are none.</summary>
        public int BuiltInSlots
        {
            get => record.Int("base_open_slot");
            set => record["base_open_slot"] = value;
        }

        /// <summary>The last of a ship's skill slots that the player can fill; 0 if there are none.</summary>
        public int OpenSlots
        {
            get => record.Int("add_open_slot");
            set => record["add_open_slot"] = value;
        }

        /// <summary>The number of a piece of equipment, which no other piece of the same player has.</summary>
        public int ItemId
        {
            get => record.Int("equip_parts_idx");
            set => record["equip_parts_idx"] = value;
        }

        /// <summary>The row of a piece of equipment in SpecEquipParts.</summary>
        public int ItemType
        {
            get => record.Int("spec_id");
            set => record["spec_id"] = value;
        }

        /// <summary>
        /// The units or the building that a piece of equipment belongs to: a row in SpecUnit, or a building's unique number. -1 if the
        /// piece is in the store.
        /// </summary>
        public int WearerId
        {
            get => record.Int("bind_unit_id");
            set => record["bind_unit_id"] = value;
        }
    }
}
