using System.Diagnostics.CodeAnalysis;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Names for what only the server knows about a player's battles and seasons.</summary>
public static class ServerBattleFields
{
    extension([NotNull] Json player)
    {
        /// <summary>
        /// The accounts of the opponents shown to the player since their last raid, the newest last. The one in that raid comes first.
        /// </summary>
        public Json ShownOpponents
        {
            get => player["_shown"];
            set => player["_shown"] = value;
        }

        /// <summary>What is at stake if the player attacks the base that is being shown.</summary>
        [AllowNull]
        public Json OfferedStakes
        {
            get => player["_found"];
            set => player.SetOrRemove("_found", value);
        }

        /// <summary>What is at stake in the raid that the player is fighting.</summary>
        [AllowNull]
        public Json RaidStakes
        {
            get => player["_battle"];
            set => player.SetOrRemove("_battle", value);
        }

        /// <summary>The stage of the campaign in which the player is fighting, such as "1010"; empty if there is none.</summary>
        public string CurrentStage
        {
            get => player["_stage"].Text;
            set => player["_stage"] = value;
        }

        /// <summary>The server time in seconds at which the player's last raid began.</summary>
        public double RaidStart
        {
            get => player["_begun"].Double;
            set => player["_begun"] = value;
        }

        /// <summary>Whether the player's next search for an opponent is free.</summary>
        public bool IsSearchFree
        {
            get => player["_again"].Bool;
            set => player["_again"] = value;
        }

        /// <summary>The attack on the player's base: the attacker's account, "by" (their name) and "end".</summary>
        [AllowNull]
        public Json Attack
        {
            get => player["_attack"];
            set => player.SetOrRemove("_attack", value);
        }

        /// <summary>The server time in seconds of the next raid by neighbours, if the player is absent then.</summary>
        public double NextRaid
        {
            get => player["_raid"].Double;
            set => player["_raid"] = value;
        }

        /// <summary>What a simulated neighbour had before being raided, until "end". Then they have it back.</summary>
        [AllowNull]
        public Json StateBeforeRaid
        {
            get => player["_rest"];
            set => player.SetOrRemove("_rest", value);
        }

        /// <summary>The reports of the player's raids as attacker and defender, the oldest first.</summary>
        public Json AllReports => player["_reports"];

        /// <summary>The number of raids won as attacker ("A") and as defender ("D").</summary>
        public Json RaidsWon => player["_wins"];

        /// <summary>What the league's bonuses have left over, in hundredths of a part.</summary>
        public double PartHundredths
        {
            get => player["_bonusParts"].Double;
            set => player["_bonusParts"] = value;
        }

        /// <summary>Whether the player has been told that a command centre is in danger by the beach.</summary>
        public bool IsWarnedOfBeach
        {
            get => player["_warned"].Bool;
            set => player["_warned"] = value;
        }

        /// <summary>The medals that a simulated neighbour always reaches in the course of a season; null if not yet known.</summary>
        public int? Strength
        {
            get => player.IntOrNull("_strength");
            set => player.SetOrRemove("_strength", value is { } medals ? medals : null);
        }

        /// <summary>The kind of units that a simulated neighbour prefers, as in <see cref="UnitRow.tech_group"/>; 0 if not yet known.</summary>
        public int Taste
        {
            get => player["_taste"].Int;
            set => player["_taste"] = value;
        }

        /// <summary>How many more medals than the best player a simulated neighbour wants; 0 for most of them.</summary>
        public int Ambition
        {
            get => player["_ambition"].Int;
            set => player["_ambition"] = value;
        }

        /// <summary>The medals that one of the best neighbours wants to have at the end of the season; 0 for all others.</summary>
        public int Goal
        {
            get => player["_goal"].Int;
            set => player["_goal"] = value;
        }

        /// <summary>The day on which the most ambitious neighbour last caught up with the best player.</summary>
        public int GoalDay
        {
            get => player["_goal_day"].Int;
            set => player["_goal_day"] = value;
        }

        /// <summary>
        /// How carefully neighbours raid this player, by their taste: above 0, they bring more soldiers than usual, below 0 fewer.
        /// </summary>
        public Json Caution => player["_caution"];

        /// <summary>The <see cref="Season.Step"/> at the player's last visit.</summary>
        public int SeasonStep
        {
            get => player["_season"].Int;
            set => player["_season"] = value;
        }

        /// <summary>The medals with which the player ended the previous season.</summary>
        public int LastSeasonMedals
        {
            get => player["_lastMedals"].Int;
            set => player["_lastMedals"] = value;
        }

        /// <summary>The last season for which the player has received a prize.</summary>
        public int LastPrizeSeason
        {
            get => player["_honoured"].Int;
            set => player["_honoured"] = value;
        }

        /// <summary>
        /// What the start of a season has changed, so that it can be undone: the step "from" which and the season "to" which it led,
        /// the "medals" taken away, the previous result "before", and the letter with the "prize".
        /// </summary>
        [AllowNull]
        public Json SeasonTurn
        {
            get => player["_turn"];
            set => player.SetOrRemove("_turn", value);
        }
    }
}
