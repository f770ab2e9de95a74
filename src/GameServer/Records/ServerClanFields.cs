using System.Diagnostics.CodeAnalysis;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Names for what only the server knows about a clan.</summary>
public static class ServerClanFields
{
    extension([NotNull] Json clan)
    {
        /// <summary>The clan's members: "account", "grade" and "since".</summary>
        public Json Members
        {
            get => clan["_members"];
            set => clan["_members"] = value;
        }

        /// <summary>The accounts of players who have applied to the clan.</summary>
        public Json Applicants
        {
            get => clan["_applications"];
            set => clan["_applications"] = value;
        }

        /// <summary>The highest level that the clan has had after a raid; 0 before the first.</summary>
        public int LevelReached
        {
            get => clan["_level"].Int;
            set => clan["_level"] = value;
        }

        /// <summary>The key of the text with which a neighbours' clan describes itself; empty for the clans of players.</summary>
        public string IntroductionKey
        {
            get => clan["_words"].Text;
            set => clan["_words"] = value;
        }

        /// <summary>Whether the clan's victories include those that its first members had won before.</summary>
        public bool AreOldWinsCounted
        {
            get => clan["_counts"].Bool;
            set => clan["_counts"] = value;
        }
    }
}
