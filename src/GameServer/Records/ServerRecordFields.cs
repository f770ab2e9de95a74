using System.Diagnostics.CodeAnalysis;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Names for what only the server knows about a player's buildings, squads, reports and spy files.</summary>
public static class ServerRecordFields
{
    extension([NotNull] Json building)
    {
        /// <summary>The former type of a building that is being converted to another; null for all others.</summary>
        public int? FormerType
        {
            get => building.IntOrNull("_was");
            set => building.SetOrRemove("_was", value is { } type ? type : null);
        }
    }

    extension([NotNull] Json army)
    {
        /// <summary>Returns how many units of a squad are in battle.</summary>
        public int Fighting(int slot) => army[$"_fighting{slot}"].Int;

        public void SetFighting(int slot, int count) => army.SetOrRemove($"_fighting{slot}", count > 0 ? count : null);

        /// <summary>Returns how many units were sent into the last battle by a request that hasn't arrived yet.</summary>
        public int Late(int slot) => army[$"_late{slot}"].Int;

        public void SetLate(int slot, int count) => army.SetOrRemove($"_late{slot}", count > 0 ? count : null);
    }

    extension([NotNull] Json report)
    {
        /// <summary>Whether the player hasn't been told about the raid.</summary>
        public bool IsUnread
        {
            get => report["_unread"].Bool;
            set => report["_unread"] = value;
        }
    }

    extension([NotNull] Json file)
    {
        /// <summary>Whether the player has been told that the agent is back.</summary>
        public bool IsReturnAnnounced
        {
            get => file["_told"].Bool;
            set => file["_told"] = value;
        }
    }
}
