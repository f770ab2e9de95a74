using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields of a player's own record, and of others that mention players.</summary>
public static class PlayerFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] IRecord player)
    {
        /// <summary>The number of the player's account.</summary>
        public int Account
        {
            get => player.Int("account_idx");
            set => player["account_idx"] = value;
        }

        /// <summary>The player's number within their shard. This server uses the account number.</summary>
        public int UserId
        {
            get => player.Int("user_idx");
            set => player["user_idx"] = value;
        }

        /// <summary>The number of the database with the player's account. This server has only one.</summary>
        public int Shard
        {
            get => player.Int("shard_no");
            set => player["shard_no"] = value;
        }

        /// <summary>The number of the clan, or of the player's clan; 0 for players without one.</summary>
        public int ClanId
        {
            get => player.Int("clan_idx");
            set => player["clan_idx"] = value;
        }

        /// <summary>The secret that every request must repeat, so that nobody else can send it.</summary>
        public string SessionId
        {
            get => player["sess_id"].Text;
            set => player["sess_id"] = value;
        }

        /// <summary>The player's name.</summary>
        public string Nick
        {
            get => player["nick"].Text;
            set => player["nick"] = value;
        }

        /// <summary>The code of the player's nation.</summary>
        public string Nation
        {
            get => player["nation"].Text;
            set => player["nation"] = value;
        }

        /// <summary>The level of the player's command centre.</summary>
        public int CentreLevel
        {
            get => player.Int("hq_lv");
            set => player["hq_lv"] = value;
        }

        /// <summary>The level of army room, which determines how many units fit into a squad.</summary>
        public int ArmyRoom
        {
            get => player.Int("unit_capa");
            set => player["unit_capa"] = value;
        }

        /// <summary>The player's experience points.</summary>
        public int Experience
        {
            get => player.Int("exp");
            set => player["exp"] = value;
        }

        /// <summary>The player's medals.</summary>
        public int Medals
        {
            get => player.Int("match_score");
            set => player["match_score"] = value;
        }

        /// <summary>The row of the player's league and division in SpecLeague.</summary>
        public int League
        {
            get => player.Int("league_grade");
            set => player["league_grade"] = value;
        }

        /// <summary>The player's gold.</summary>
        public int Gold
        {
            get => player.Int("res_0");
            set => player["res_0"] = value;
        }

        /// <summary>The player's iron.</summary>
        public int Iron
        {
            get => player.Int("res_1");
            set => player["res_1"] = value;
        }

        /// <summary>The player's gas.</summary>
        public int Gas
        {
            get => player.Int("res_2");
            set => player["res_2"] = value;
        }

        /// <summary>The player's titanium.</summary>
        public int Titanium
        {
            get => player.Int("res_3");
            set => player["res_3"] = value;
        }

        /// <summary>The player's gems from purchases. They are spent last.</summary>
        public int BoughtGems
        {
            get => player.Int("cash");
            set => player["cash"] = value;
        }

        /// <summary>The player's gems from rewards. They are spent first.</summary>
        public int FreeGems
        {
            get => player.Int("cash_free");
            set => player["cash_free"] = value;
        }
    }
}
