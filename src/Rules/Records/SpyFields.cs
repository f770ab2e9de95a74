using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields of the intelligence office's files.</summary>
public static class SpyFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] IRecord file)
    {
        /// <summary>The number of the foreign unit or ship that the file is about.</summary>
        public int SpyTarget
        {
            get => file.Int("spec_unit_id");
            set => file["spec_unit_id"] = value;
        }

        /// <summary>Whether the file is about a unit (1) or a ship (2).</summary>
        public int SpyTargetKind
        {
            get => file.Int("spy_type");
            set => file["spy_type"] = value;
        }

        /// <summary>"A" while an agent is on a mission, "E" once everything is known, otherwise "W".</summary>
        public string SpyState
        {
            get => file["spy_state"].Text;
            set => file["spy_state"] = value;
        }

        /// <summary>The grade of the agent on the mission: one of <see cref="SpyRow.Grades"/>.</summary>
        public string AgentGrade
        {
            get => file["spy_kind"].Text;
            set => file["spy_kind"] = value;
        }

        /// <summary>The server time in seconds at which the mission began.</summary>
        public double MissionStart
        {
            get => file["spy_s_dt"].Double;
            set => file["spy_s_dt"] = value;
        }

        /// <summary>The server time in seconds at which the agent returns.</summary>
        public double MissionEnd
        {
            get => file["spy_e_dt"].Double;
            set => file["spy_e_dt"] = value;
        }

        /// <summary>How much is already known. How much there is to know is in the tables.</summary>
        public int SpyPoints
        {
            get => file.Int("spy_point");
            set => file["spy_point"] = value;
        }

        /// <summary>"N" while the agent's report is waiting for the player, otherwise "Y".</summary>
        public string ReportState
        {
            get => file["reward_state"].Text;
            set => file["reward_state"] = value;
        }
    }
}
