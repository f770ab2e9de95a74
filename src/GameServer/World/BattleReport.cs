using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The report of a raid that both sides can read.</summary>
static class BattleReport
{
    /// <param name="lost">The attacker's units, and how many of each.</param>
    public static Json Write(
        Player attacker,
        Player defender,
        BattleClaim claim,
        int[] stolen,
        Dictionary<int, int> lost,
        int attackerMedals,
        int defenderMedals
    )
    {
        var report = Json.NewObject();
        WriteSide(report, "atk", attacker, attackerMedals);
        WriteSide(report, "def", defender, defenderMedals);
        report.Stars = claim.Stars;
        report.DestroyedPercent = claim.Destroyed;
        report.RevengeCount = 0;
        for (var i = 0; i < 4; i++)
            report[$"stolen_res_{i}"] = stolen[i];
        if (claim.IsFromMines)
            report["from_mines"] = 1;
        if (claim.Stars > 0 && defender.TakeBeachWarning())
            report["by_beach"] = 1;
        report.AttackerLosses = Fallen(lost).ToString();
        report.ReplayId = -1;
        report["replay_shard_no"] = defender.Tree.Shard;
        report["atk_clan_medal"] = 0;
        report["atk_clan_nick"] = "";
        return report;
    }

    static void WriteSide(Json report, string side, Player player, int medals)
    {
        report[$"{side}_nick"] = player.User.Nick;
        report[$"{side}_lv"] = player.User.Level;
        report[$"{side}_delta_medal"] = medals;
        report[$"{side}_account_idx"] = player.Account;
        report[$"{side}_user_idx"] = player.User.UserId;
        report[$"{side}_shard_no"] = player.Tree.Shard;
    }

    static Json Fallen(Dictionary<int, int> lost)
    {
        var fallen = Json.NewArray();
        foreach (var (unit, count) in lost)
        {
            var entry = Json.NewObject();
            entry["id"] = unit;
            entry.Fallen = count;
            fallen.Add(entry);
        }
        return fallen;
    }
}
