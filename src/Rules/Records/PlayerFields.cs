using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields of a player's own record, and of others that mention players.</summary>
public static class PlayerFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] IRecord user)
    {
        /// <summary>The secret that every request must repeat, so that nobody else can send it.</summary>
        public string SessionId
        {
            get => user["sess_id"].Text;
            set => user["sess_id"] = value;
        }

        /// <summary>The player's name.</summary>
        public string Nick
        {
            get => user["nick"].Text;
            set => user["nick"] = value;
        }

        /// <summary>The code of the player's nation.</summary>
        public string Nation
        {
            get => user["nation"].Text;
            set => user["nation"] = value;
        }

        /// <summary>The level of the player's command centre.</summary>
        public int CentreLevel
        {
            get => user.Int("hq_lv");
            set => user["hq_lv"] = value;
        }

        /// <summary>The level of army room, which determines how many units fit into a squad.</summary>
        public int ArmyRoom
        {
            get => user.Int("unit_capa");
            set => user["unit_capa"] = value;
        }

        /// <summary>The player's experience points.</summary>
        public int Experience
        {
            get => user.Int("exp");
            set => user["exp"] = value;
        }

        /// <summary>The player's medals.</summary>
        public int Medals
        {
            get => user.Int("match_score");
            set => user["match_score"] = value;
        }

        /// <summary>The row of the player's league and division in SpecLeague.</summary>
        public int League
        {
            get => user.Int("league_grade");
            set => user["league_grade"] = value;
        }

        /// <summary>The row of the league and division in which the player ended the previous season.</summary>
        public int PreviousLeague
        {
            get => user.Int("prev_league_grade");
            set => user["prev_league_grade"] = value;
        }

        /// <summary>The player's gold.</summary>
        public int Gold
        {
            get => user.Int("res_0");
            set => user["res_0"] = value;
        }

        /// <summary>The player's iron.</summary>
        public int Iron
        {
            get => user.Int("res_1");
            set => user["res_1"] = value;
        }

        /// <summary>The player's gas.</summary>
        public int Gas
        {
            get => user.Int("res_2");
            set => user["res_2"] = value;
        }

        /// <summary>The player's titanium.</summary>
        public int Titanium
        {
            get => user.Int("res_3");
            set => user["res_3"] = value;
        }

        /// <summary>The player's gems from purchases. They are spent last.</summary>
        public int BoughtGems
        {
            get => user.Int("cash");
            set => user["cash"] = value;
        }

        /// <summary>The player's gems from rewards. They are spent first.</summary>
        public int FreeGems
        {
            get => user.Int("cash_free");
            set => user["cash_free"] = value;
        }
    }
}
