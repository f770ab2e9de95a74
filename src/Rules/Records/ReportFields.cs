using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields of reports about raids.</summary>
public static class ReportFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] IRecord report)
    {
        /// <summary>"A" for the attacker's report, "D" for the defender's.</summary>
        public string Side
        {
            get => report["my_side"].Text;
            set => report["my_side"] = value;
        }

        /// <summary>The stars that the attacker won.</summary>
        public int Stars
        {
            get => report.Int("atk_star_cnt");
            set => report["atk_star_cnt"] = value;
        }

        /// <summary>How much of the base was destroyed, in percent.</summary>
        public int DestroyedPercent
        {
            get => report.Int("atk_dest_per");
            set => report["atk_dest_per"] = value;
        }

        /// <summary>The change in the attacker's medals.</summary>
        public int AttackerMedals
        {
            get => report.Int("atk_delta_medal");
            set => report["atk_delta_medal"] = value;
        }

        /// <summary>The change in the defender's medals.</summary>
        public int DefenderMedals
        {
            get => report.Int("def_delta_medal");
            set => report["def_delta_medal"] = value;
        }

        /// <summary>The attacker's name.</summary>
        public string AttackerNick
        {
            get => report["atk_nick"].Text;
            set => report["atk_nick"] = value;
        }

        /// <summary>The defender's name.</summary>
        public string DefenderNick
        {
            get => report["def_nick"].Text;
            set => report["def_nick"] = value;
        }

        /// <summary>The attacker's fallen units as a JSON text: [{"id":0,"dead":18}].</summary>
        public string AttackerLosses
        {
            get => report["atk_dead_unit_json"].Text;
            set => report["atk_dead_unit_json"] = value;
        }

        /// <summary>The number of the report, which no other report of the same player has.</summary>
        public int ReportId
        {
            get => report.Int("report_idx");
            set => report["report_idx"] = value;
        }

        /// <summary>The number of the recording; -1 if there is none.</summary>
        public int ReplayId
        {
            get => report.Int("replay_idx");
            set => report["replay_idx"] = value;
        }

        /// <summary>How many times the defender has taken revenge for the raid.</summary>
        public int RevengeCount
        {
            get => report.Int("revenge_cnt");
            set => report["revenge_cnt"] = value;
        }

        /// <summary>Whether the defender has taken revenge, but without a victory.</summary>
        public bool IsRevengeLost
        {
            get => report.Int("revenge_lost") == 1;
            set => report["revenge_lost"] = value ? 1 : 0;
        }

        /// <summary>The number of units in a squad when it was sent.</summary>
        public int Sent
        {
            get => report.Int("ori");
            set => report["ori"] = value;
        }

        /// <summary>The number of units that landed, including those added by equipment.</summary>
        public int Landed
        {
            get => report.Int("buf");
            set => report["buf"] = value;
        }

        /// <summary>The number of a squad's units that survived.</summary>
        public int Survivors
        {
            get => report.Int("live");
            set => report["live"] = value;
        }

        /// <summary>The number of a squad's units that have fallen.</summary>
        public int Fallen
        {
            get => report.Int("dead");
            set => report["dead"] = value;
        }
    }
}
