using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Battles between players. They are fought in the attacker's game; this class starts and ends each of them exactly once, and
/// decides what they bring and cost.
/// </summary>
public sealed class Raids(Game game)
{
    /// <summary>
    /// How long nobody else can enter a base under attack. A battle takes three minutes; the rest is for slow connections.
    /// </summary>
    internal const int LockedSeconds = 240;

    /// <summary>How long a player can't be raided after a defeat, or after losing most of what raiders can find.</summary>
    internal const int ShieldSeconds = 8 * 3600;

    /// <summary>
    /// The longest protection that anybody can have, with all the shop's shields. A shield that ends later was given while the
    /// machine's clock was ahead.
    /// </summary>
    internal const int LongestShieldSeconds = 14 * 86400;

    /// <summary>
    /// How long simulated neighbours are left in peace after such a raid, unless a player would find nobody else. Then they have
    /// everything back.
    /// </summary>
    internal const int RestSeconds = 900;

    /// <summary>How often simulated neighbours empty their mines. Raiders find what has been produced since then.</summary>
    const int HarvestSeconds = 3 * 3600;

    /// <summary>
    /// Returns the reason why this base can't be attacked now, or null if it can. The game recognises these codes, and returns
    /// to the player's village.
    /// </summary>
    public static Answer? ReasonAgainst(Player target) =>
        target.IsUnderAttack ? new() { Result = 2, Text = "raid_under_attack" }
        : target.IsHere ? new() { Result = 3, Text = "raid_at_home" }
        : target is { IsShielded: true, IsSimulated: false } ? new() { Result = 4, Text = nameof(ResultCode.USER_SHIELD) }
        : null;

    /// <summary>Shows a base to a player who may attack it next, with the possible winnings.</summary>
    /// <param name="revenge">The report being avenged; 0 if there is none.</param>
    public Answer Show(Player player, Player target, int revenge)
    {
        RestoreState(target);
        Harvest(target);
        target.Settle();
        // A raid counts in the season in which it began
        player.TurnSeason();
        target.TurnSeason();
        var found = player.Tree.OfferedStakes = StakesOf(player, target);
        found["revenge"] = revenge;
        Player.RemoveAccount(player.Tree.ShownOpponents, target.Account);
        player.Tree.ShownOpponents.Add(target.Account);
        return player
            .Done()
            .With("found_user", "Y")
            .With("opposite_info", target.Village())
            .With("winDeltaScore", found["win"].Int)
            .With("loseDeltaScore", found["lose"].Int);
    }

    /// <summary>What is at stake for the attacker.</summary>
    public static Json StakesOf(Player player, Player target)
    {
        var found = Json.NewObject();
        found["account"] = target.Account;
        (found["win"], found["lose"]) = MedalsFor(player, target);
        found["centre"] = player.User.CentreLevel;
        return found;
    }

    /// <summary>
    /// What a battle changes for one of its sides: the more medals the other has, the more a victory brings, and the less a defeat
    /// costs. It never costs more than two thirds of what a victory brings: even the best player gets ahead by winning every other
    /// battle.
    /// </summary>
    internal static (int Win, int Lose) MedalsFor(Player player, Player other)
    {
        var gap = (other.User.Medals - player.User.Medals) / 25;
        var win = Math.Clamp(30 + gap, 12, 60);
        return (win, -Math.Min(Math.Clamp(20 - gap, 3, 2 * win / 3), player.User.Medals));
    }

    /// <summary>Starts the attack on the base shown last.</summary>
    public Answer Begin(Player player, int account)
    {
        var found = player.Tree.OfferedStakes;
        if (!found.Exists || found["account"].Int != account || game.Players.Find(account) is not { } target)
            return ResultCode.ERR_USER_NOT_MATCH;
        if (ReasonAgainst(target) is { } why)
            return why;
        Abandon(player);
        player.BeginRaid(found);
        player.Tree.OfferedStakes = null;
        player.Tree.ShownOpponents = Json.NewArray(player.Tree.ShownOpponents.TakeLast(1));
        var attack = target.Tree.Attack = Json.NewObject();
        attack.Account = player.Account;
        attack["by"] = player.User.Nick;
        attack["end"] = game.Clock.Now + LockedSeconds;
        player.LowerShield();
        return player.Done().With(player, "user_pvp_record", "user_shield_time");
    }

    /// <summary>Whether this raider is the one who keeps everybody else out of a base.</summary>
    public static bool IsAttacking(Player raider, Player target) => target.IsUnderAttack && target.Tree.Attack.Account == raider.Account;

    /// <summary>Ends a battle that never had a report. It counts as lost, along with all soldiers who were sent.</summary>
    public void Abandon(Player player)
    {
        if (player.Tree.RaidStakes.Exists)
            End(player, Fields.None);
        else
            player.ComeHome(Json.NewArray());
        player.Tree.CurrentStage = "";
    }

    /// <summary>Unlocks a base after an attack. An owner who is waiting to enter it is let in.</summary>
    public void Release(Player target)
    {
        target.Tree.Attack = null;
        game.ChatRooms.Notify("DEFENSE_END", """{"end":1}""", target);
    }

    /// <summary>Ends a battle that can't be counted. The survivors return, and nothing is won or lost.</summary>
    public Answer Annul(Player player, Fields fields)
    {
        TakeBattle(player);
        player.ComeHome(fields.Survivors);
        return new Answer().With("uncounted", 1).With(player, "user", "unit_deck");
    }

    /// <summary>Returns what was at stake in a player's battle, which is over now, and whose base it was.</summary>
    (Json Stakes, Player Target) TakeBattle(Player player)
    {
        var battle = player.Tree.RaidStakes;
        player.Tree.RaidStakes = null;
        var target = game.Players.Find(battle["account"].Int)!;
        if (IsAttacking(player, target))
            Release(target);
        return (battle, target);
    }

    /// <summary>Ends a battle, with its loot, medals, rewards and reports.</summary>
    /// <param name="time">When it ended; by default, now. Its report may come days later, with the next login.</param>
    public Answer End(Player player, Fields fields, double? time = null)
    {
        var end = time ?? Math.Min(game.Clock.Now, player.Tree.RaidStart + LockedSeconds);
        var (battle, target) = TakeBattle(player);
        SaveState(player);
        SaveState(target);
        var claim = new BattleClaim(game.Tables, target, fields);
        var stolen = claim.Plunder(battle["centre"].Int, (long)end);
        var lost = player.ComeHome(fields.Survivors);
        int[] kept = [.. stolen.Select((amount, type) => player.Earn(type, amount))];
        var won = claim.Stars > 0;
        if (won)
            player.Count(Deed.raids_won);
        if (won || claim.HasEmptiedBase)
            target.Shield(target.IsSimulated ? RestSeconds : ShieldSeconds, end);
        var grade = player.LeagueGrade;
        var (defended, overrun) = MedalsFor(target, player);
        var medals = player.AddMedals(battle[won ? "win" : "lose"].Int);
        var report = BattleReport.Write(player, target, claim, stolen, lost, medals, target.AddMedals(won ? overrun : defended));
        report["reg_date"] = (long)end;
        game.Clans.Count(player, won);
        game.NeighbourLife.OnRaid(player, target, claim.Stars, player.LeagueGrade > grade);
        if (battle["revenge"].Int is > 0 and var revenge)
            Avenge(Avenged(player, target, fields.ReportId) ?? player.Report(revenge), won);
        var answer = new Answer().With("opponent_report_idx", target.AddReport(report.Copy(), "D"));
        // The defender has lost all of the loot, but the attacker only has what fitted into the stores
        for (var i = 0; i < 4; i++)
            report[$"stolen_res_{i}"] = kept[i];
        answer.With("report_idx", player.AddReport(report, "A"));
        Reward(player, Math.Min(player.User.CentreLevel, target.User.CentreLevel + 2), claim.Stars, stolen, answer);
        return answer.With(player, "user", "unit_deck", "user_pvp_record_season", "pvp_record");
    }

    static void Avenge(Json? report, bool won)
    {
        if (report is null)
            return;
        report.RevengeCount++;
        report.IsRevengeLost = !won;
    }

    /// <summary>The newest report of an attack by somebody that calls for revenge.</summary>
    public static Json? Avenged(Player player, Player attacker, int report_idx = 0) =>
        player.Reports.FirstOrDefault(report =>
            report.Side == "D"
            && report["atk_account_idx"].Int == attacker.Account
            && report.RevengeCount == 0
            && (report_idx == 0 || report.ReportId == report_idx)
        );

    /// <summary>Pays parts for each star, and the bonus of the player's league on top of everything.</summary>
    /// <param name="centre">The level that decides how many parts there are: the player's own, unless the base was much weaker.</param>
    void Reward(Player player, int centre, int stars, int[] stolen, Answer answer)
    {
        var found = new Dictionary<string, int>();
        var bonus = new Dictionary<string, int>();
        for (var star = 0; star < stars; star++)
        {
            var part = game.Rewards.WantedPart(player);
            found[part] =
                found.GetValueOrDefault(part) + game.Rewards.Give(player, Goods.Read(part, RaidRules.PartsOfStar(centre)), answer);
        }
        answer.With("star_reward_list", Rewards.List(found));
        var league = game.Tables.Leagues[player.PayingLeague];
        if (league.id == 0)
            return;
        string[][] shares = [league.star_bsgd, league.star_bsin, league.star_bsgs, league.star_bstm];
        for (var i = 0; i < 4; i++)
        {
            var more = new Goods(GoodsKind.Resource, i, (int)(stolen[i] * Percent(shares[i][stars]) / 100));
            // Like the loot itself, only what fits into the stores: raiders can't find anything in the mail
            bonus[more.Code] = player.Earn(i, more.Count);
        }
        // A few per cent of a few parts are less than one. What is left over counts in the next battle
        var hundredths = player.Tree.PartHundredths;
        foreach (var (part, count) in found)
        {
            hundredths += count * Percent(league.star_pts[stars]);
            bonus[part] = game.Rewards.Give(player, Goods.Read(part, (int)(hundredths / 100)), answer);
            hundredths %= 100;
        }
        player.Tree.PartHundredths = hundredths;
        answer.With("league_belong_state", 1).With("league_reward_list", Rewards.List(bonus));
    }

    static double Percent(string share) => float.Parse(share, CultureInfo.InvariantCulture);

    /// <summary>Stores what a simulated neighbour had before the battle, so that it can be restored.</summary>
    void SaveState(Player neighbour)
    {
        var rest = neighbour.Tree.StateBeforeRaid;
        if (!neighbour.IsSimulated || rest["end"].Exists)
            return;
        for (var i = 0; i < 4; i++)
            rest[$"res_{i}"] = neighbour.User[$"res_{i}"].Int;
        rest.Medals = neighbour.User.Medals;
        rest["end"] = game.Clock.Now + RestSeconds;
    }

    /// <summary>Gives a neighbour everything back that a raid has cost, once they have rested.</summary>
    internal void RestoreState(Player neighbour)
    {
        if (neighbour.Tree.StateBeforeRaid is not { Exists: true } rest || game.Clock.IsAhead(rest["end"].Double, RestSeconds))
            return;
        foreach (var key in rest.Keys.Where(key => key != "end"))
            neighbour.User[key] = rest[key].Int;
        neighbour.Tree.StateBeforeRaid = null;
    }

    /// <summary>Empties a neighbour's mines, each neighbour's on their own schedule.</summary>
    void Harvest(Player neighbour)
    {
        if (!neighbour.IsSimulated)
            return;
        var last = game.Clock.Second - (game.Clock.Second + 1009L * neighbour.Account) % HarvestSeconds;
        foreach (var mine in neighbour.Of(exType.RES))
            if (mine.LastUpdate < last)
            {
                mine.StoredAmount = 0;
                mine.LastUpdate = last;
            }
    }
}
