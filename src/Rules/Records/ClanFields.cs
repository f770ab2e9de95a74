using System.Diagnostics.CodeAnalysis;

namespace Foothold.Rules;

/// <summary>Names for the fields of a clan.</summary>
public static class ClanFields
{
    // NotNull: like an indexer, a field can only be read if there is a record
    extension([NotNull] IRecord clan)
    {
        /// <summary>The clan's name.</summary>
        public string ClanName
        {
            get => clan["c_name"].Text;
            set => clan["c_name"] = value;
        }

        /// <summary>The clan's emblem, in the format of <see cref="Emblem"/>.</summary>
        public string ClanEmblem
        {
            get => clan["c_mark"].Text;
            set => clan["c_mark"] = value;
        }

        /// <summary>The code that finds the clan in a search.</summary>
        public string ClanCode
        {
            get => clan["c_code"].Text;
            set => clan["c_code"] = value;
        }

        /// <summary>The clan's description of itself.</summary>
        public string Introduction
        {
            get => clan["c_introduce"].Text;
            set => clan["c_introduce"] = value;
        }

        /// <summary>The clan's level, which depends on its members' medals.</summary>
        public int ClanLevel
        {
            get => clan.Int("c_lv");
            set => clan["c_lv"] = value;
        }

        /// <summary>The total medals of the clan's members.</summary>
        public int ClanMedals
        {
            get => clan.Int("c_medal_cnt");
            set => clan["c_medal_cnt"] = value;
        }

        /// <summary>How many raids the clan's members have won.</summary>
        public int ClanWins
        {
            get => clan.Int("c_win");
            set => clan["c_win"] = value;
        }

        /// <summary>How many raids in a row the clan's members have won.</summary>
        public int WinStreak
        {
            get => clan.Int("c_chain_win");
            set => clan["c_chain_win"] = value;
        }

        /// <summary>
        /// The way to join: <see cref="ClanRules.Open"/>, <see cref="ClanRules.OnRequest"/> or <see cref="ClanRules.Closed"/>.
        /// </summary>
        public int JoinType
        {
            get => clan.Int("c_join_type");
            set => clan["c_join_type"] = value;
        }

        /// <summary>The medals that a new member needs.</summary>
        public int MedalsNeeded
        {
            get => clan.Int("c_join_medal");
            set => clan["c_join_medal"] = value;
        }

        /// <summary>The number of members.</summary>
        public int MemberCount
        {
            get => clan.Int("c_member_cnt");
            set => clan["c_member_cnt"] = value;
        }

        /// <summary>The highest number of members that the clan can have.</summary>
        public int MaxMembers
        {
            get => clan.Int("c_member_max");
            set => clan["c_member_max"] = value;
        }

        /// <summary>The number of open applications; 0 for members who can't accept any.</summary>
        public int ApplicationCount
        {
            get => clan.Int("c_application_cnt");
            set => clan["c_application_cnt"] = value;
        }

        /// <summary>A member's rank, from 1 for the leader to 4 for ordinary members. 0 for players who aren't members.</summary>
        public int MemberRank
        {
            get => clan.Int("member_grade");
            set => clan["member_grade"] = value;
        }
    }
}
