using System.Diagnostics.CodeAnalysis;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Names for what only the server knows about a player: friends, letters, gifts and purchases.</summary>
public static class ServerPlayerFields
{
    extension([NotNull] Json player)
    {
        /// <summary>The platform and the account name with which the player signs in.</summary>
        public string Identity
        {
            get => player["_identity"].Text;
            set => player["_identity"] = value;
        }

        /// <summary>Whether the player is a neighbour whom the server simulates.</summary>
        public bool IsSimulated
        {
            get => player["_simulated"].Bool;
            set => player["_simulated"] = value;
        }

        /// <summary>The number for the next building, letter, report or piece of equipment.</summary>
        public int NextIndex
        {
            get => player["_next"].Int;
            set => player["_next"] = value;
        }

        /// <summary>The server time in seconds at which the player last sent a request, or a neighbour last spoke.</summary>
        public long LastSeen
        {
            get => player["_seen"].Long;
            set => player["_seen"] = value;
        }

        /// <summary>Changes that no answer has reported yet: the numbers of what has changed, by section.</summary>
        [AllowNull]
        public Json UnreportedChanges
        {
            get => player["_news"];
            set => player.SetOrRemove("_news", value);
        }

        /// <summary>Records whose rows are missing from the tables, by section. They return when the rows do.</summary>
        public Json RecordsSetAside => player["_aside"];

        /// <summary>Whether the player's deeds are being counted. In older versions they weren't.</summary>
        public bool AreDeedsCounted
        {
            get => player["_counts"].Bool;
            set => player["_counts"] = value;
        }

        /// <summary>Whether the player has been paid for finishing the tutorial.</summary>
        public bool IsPaidForTutorial
        {
            get => player["_taught"].Bool;
            set => player["_taught"] = value;
        }

        /// <summary>The session in which the chat last greeted the player with its latest messages.</summary>
        public string GreetedSession
        {
            get => player["_greeted"].Text;
            set => player["_greeted"] = value;
        }

        /// <summary>The letters in the player's mailbox, including expired ones.</summary>
        public Json Mail => player["_mail"];

        /// <summary>The accounts of the player's friends, the oldest friendship first.</summary>
        public Json FriendAccounts => player["_friends"];

        /// <summary>The accounts that the player has asked to be friends.</summary>
        public Json AskedAccounts => player["_asked"];

        /// <summary>
        /// The server time in seconds at which the neighbours would have answered all of the player's friend requests, if each took its
        /// full turn.
        /// </summary>
        public double DecisionsEnd
        {
            get => player["_decisions"].Double;
            set => player["_decisions"] = value;
        }

        /// <summary>The numbers of the clans to which the player has applied.</summary>
        [AllowNull]
        public Json AppliedClans
        {
            get => player["_applied"];
            set => player.SetOrRemove("_applied", value);
        }

        /// <summary>The day of the player's last visit; null before the first one.</summary>
        public int? LastVisit
        {
            get => player.IntOrNull("_visited");
            set => player.SetOrRemove("_visited", value is { } day ? day : null);
        }

        /// <summary>The last days on which the player has received a daily gift. Older versions only knew the very last one.</summary>
        public int[] GiftDays
        {
            get => [.. player["_given"].Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
            set => player["_given"] = string.Join(' ', value);
        }

        /// <summary>The place of the player's last daily gift in the cycle, from 1.</summary>
        public int LastGift
        {
            get => player["_gifts"].Int;
            set => player["_gifts"] = value;
        }

        /// <summary>The films watched and the crates opened, by kind of crate: "day", "opened", "watched" and "since".</summary>
        public Json CrateProgress => player["_films"];

        /// <summary>The start of the last film: "session", and "clock" by the game's own clock.</summary>
        public Json LastFilm => player["_lastFilm"];

        /// <summary>What the shops offer the player today: "day" and "shelves".</summary>
        public Json DailyOffers => player["_market"];

        /// <summary>The server time in seconds at which the player last bought each item that can be sold out.</summary>
        public Json Purchases => player["_bought"];
    }
}
