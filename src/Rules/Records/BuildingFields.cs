using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields of a building's record.</summary>
public static class BuildingFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] IRecord building)
    {
        /// <summary>The number of a building, tree or rock, which no other in the same base has.</summary>
        public int UniqueId
        {
            get => building.Int("bd_idx");
            set => building["bd_idx"] = value;
        }

        /// <summary>The building's row in SpecBuilding, such as <see cref="BuildingId.CommandCentre"/>.</summary>
        public int BuildingType
        {
            get => building.Int("spec_bld_id");
            set => building["spec_bld_id"] = value;
        }

        /// <summary>The row in SpecBuilding of a tree or rock that developers add to a stage.</summary>
        public int ObstacleType
        {
            get => building.Int("spec_id");
            set => building["spec_id"] = value;
        }

        /// <summary>The column of the building's origin.</summary>
        public int CellX
        {
            get => building.Int("pos_x");
            set => building["pos_x"] = value;
        }

        /// <summary>The row of the building's origin.</summary>
        public int CellZ
        {
            get => building.Int("pos_z");
            set => building["pos_z"] = value;
        }

        /// <summary>The kind of work in progress: a value of <see cref="ActState"/>.</summary>
        public int ActionState
        {
            get => building.Int("act_state");
            set => building["act_state"] = value;
        }

        /// <summary>The table row of the unit, ship or part that the building is working on.</summary>
        public int ActionTarget
        {
            get => building.Int("act_spec_id");
            set => building["act_spec_id"] = value;
        }

        /// <summary>The level that the current action leads to. In the tutorial's battle, it is the level of the garrison.</summary>
        public int ActionLevel
        {
            get => building.Int("act_lv");
            set => building["act_lv"] = value;
        }

        /// <summary>The number of ordered units that haven't arrived yet.</summary>
        public int ActionCount
        {
            get => building.Int("act_cnt");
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
        public int SecondsPerUnit
        {
            get => building.Int("cost_time_unit");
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
            get => building.Int("holding_unit_id");
            set => building["holding_unit_id"] = value;
        }

        /// <summary>The number of units stationed in the building.</summary>
        public int GarrisonSize
        {
            get => building.Int("holding_units");
            set => building["holding_units"] = value;
        }
    }
}
