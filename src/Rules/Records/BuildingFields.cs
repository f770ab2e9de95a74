using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields of a building's record.</summary>
public static class BuildingFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] Json building)
    {
        /// <summary>The level of a building, a ship, a player or a piece of equipment; 0 for what isn't finished yet.</summary>
        public int Level
        {
            get => building["lv"].Int;
            set => building["lv"] = value;
        }

        /// <summary>The number of a building, tree or rock, which no other in the same base has.</summary>
        public int UniqueId
        {
            get => building["bd_idx"].Int;
            set => building["bd_idx"] = value;
        }

        /// <summary>The building's row in SpecBuilding, such as <see cref="BuildingId.CommandCentre"/>.</summary>
        public int BuildingType
        {
            get => building["spec_bld_id"].Int;
            set => building["spec_bld_id"] = value;
        }

        /// <summary>The column of the building's origin.</summary>
        public int CellX
        {
            get => building["pos_x"].Int;
            set => building["pos_x"] = value;
        }

        /// <summary>The row of the building's origin.</summary>
        public int CellZ
        {
            get => building["pos_z"].Int;
            set => building["pos_z"] = value;
        }

        /// <summary>What the building is busy with: a value of <see cref="ActState"/>.</summary>
        public int Action
        {
            get => building["act_state"].Int;
            set => building["act_state"] = value;
        }

        /// <summary>The table row of the unit, ship or part that the building is working on.</summary>
        public int ActionTarget
        {
            get => building["act_spec_id"].Int;
            set => building["act_spec_id"] = value;
        }

        /// <summary>The level that the current action leads to. In the tutorial's battle, it is the level of the garrison.</summary>
        public int ActionLevel
        {
            get => building["act_lv"].Int;
            set => building["act_lv"] = value;
        }

        /// <summary>The number of ordered units that haven't arrived yet.</summary>
        public int ActionCount
        {
            get => building["act_cnt"].Int;
            set => building["act_cnt"] = value;
        }

        /// <summary>The server time in seconds at which the current action began.</summary>
        public double ActionStart
        {
            get => building["act_start"].Double;
            set => building["act_start"] = value;
        }

        /// <summary>The server time in seconds at which the current action ends.</summary>
        public double ActionEnd
        {
            get => building["act_end"].Double;
            set => building["act_end"] = value;
        }

        /// <summary>The training time of each ordered unit.</summary>
        public int UnitSeconds
        {
            get => building["cost_time_unit"].Int;
            set => building["cost_time_unit"] = value;
        }

        /// <summary>The amount in a mine at the time of its last update.</summary>
        public double StoredAmount
        {
            get => building["res_hold"].Double;
            set => building["res_hold"] = value;
        }

        /// <summary>The server time in seconds at which the stored amount, or the size of the garrison, was last updated.</summary>
        public double LastUpdate
        {
            get => building["res_upd_time"].Double;
            set => building["res_upd_time"] = value;
        }

        /// <summary>The row in SpecUnit of the units stationed in the building; -1 if there have never been any.</summary>
        public int GarrisonType
        {
            get => building["holding_unit_id"].Int;
            set => building["holding_unit_id"] = value;
        }

        /// <summary>The number of units stationed in the building.</summary>
        public int GarrisonSize
        {
            get => building["holding_units"].Int;
            set => building["holding_units"] = value;
        }
    }
}
