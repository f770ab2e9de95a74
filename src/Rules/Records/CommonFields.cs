using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields that several kinds of records have.</summary>
public static class CommonFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] IRecord record)
    {
        /// <summary>The level of a building, a ship, a player or a piece of equipment; 0 for what isn't finished yet.</summary>
        public int Level
        {
            get => record.Int("lv");
            set => record["lv"] = value;
        }

        /// <summary>The number of the player's account.</summary>
        public int Account
        {
            get => record.Int("account_idx");
            set => record["account_idx"] = value;
        }

        /// <summary>The player's number within their shard. This server uses the account number.</summary>
        public int UserId
        {
            get => record.Int("user_idx");
            set => record["user_idx"] = value;
        }

        /// <summary>The number of the database with the player's account. This server has only one.</summary>
        public int Shard
        {
            get => record.Int("shard_no");
            set => record["shard_no"] = value;
        }

        /// <summary>The number of the clan, or of the player's clan; 0 for players without one.</summary>
        public int ClanId
        {
            get => record.Int("clan_idx");
            set => record["clan_idx"] = value;
        }

        /// <summary>The grade of a piece of equipment or of a goal. In a clan's own list, it is the rank of a member.</summary>
        public int Grade
        {
            get => record.Int("grade");
            set => record["grade"] = value;
        }

        /// <summary>How a request is paid for: 0 in resources, 1 also in gems, 2 only in gems, for immediate delivery.</summary>
        public int PaymentType
        {
            get => record.Int("is_cash");
            set => record["is_cash"] = value;
        }
    }
}
