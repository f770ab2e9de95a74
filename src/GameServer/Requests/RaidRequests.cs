using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>From the search for an opponent to the report of the battle.</summary>
public sealed class RaidRequests(Game game) : IRequests
{
    const int OtherOpponent = 2;

    public void AddTo(RequestBook book)
    {
        book.Add("/Pvp/FindOpposite", Find);
        book.Add("/Pvp/ViewRevengeVill", Revenge);
        book.Add("/Pvp/StartBattle", (player, fields) => game.Raids.Begin(player, fields.Int("tar_account_idx")));
        book.Add("/Pvp_v3/FinishBattle_v3", Finish);
    }

    Answer Find(Player player, Fields fields)
    {
        if (fields.Has("dev_force_target_nick") || fields.Has("dev_force_target_account_idx"))
            return Choose(player, fields);
        var centre = Math.Clamp(player.User.CentreLevel, 1, BuildingTable.HighestLevel);
        var others = game.Neighbours.Opponents(player);
        if (others.Count == 0)
            return VisitRequests.NotFound();
        var isFree = fields.Int("is_again", 0) == 1 && player.Tree.IsSearchFree;
        if (!isFree && player.PayGold(RaidRules.SearchPrices[centre], fields.Payment).Refuses(out var refusal))
            return refusal;
        player.Tree.IsSearchFree = false;
        game.Raids.Abandon(player);
        return game.Raids.Show(player, game.Players.Find(others[game.Dice.Next(others.Count)].Account)!, 0);
    }

    /// <summary>Returns a particular opponent, for testing. Only works if the settings say "developer".</summary>
    Answer Choose(Player player, Fields fields)
    {
        if (!game.Link.IsForDevelopers)
            return ResultCode.ERR_UNLOCK;
        var account = fields.Text("dev_force_target_nick") is { Length: > 0 } nick
            ? game.Store.AccountNamed(nick)
            : fields.Int("dev_force_target_account_idx");
        if (account == player.Account || game.Players.Find(account) is not { } target)
            return VisitRequests.NotFound();
        game.Raids.Abandon(player);
        return game.Raids.Show(player, target, 0);
    }

    /// <summary>
    /// Returns the base of a player who has attacked this one. This is free, and possible once for each of their attacks.
    /// </summary>
    Answer Revenge(Player player, Fields fields)
    {
        if (game.Players.Find(fields.Int("tar_account_idx")) is not { } attacker)
            return VisitRequests.NotFound().With("attackable", "N");
        if (Raids.Avenged(player, attacker) is not { } report)
            return VisitRequests.NotFound("raid_avenged").With("attackable", "N");
        if (Raids.ReasonAgainst(attacker) is { } why)
            return VisitRequests.NotFound(why.Text).With("attackable", "N");
        game.Raids.Abandon(player);
        return game.Raids.Show(player, attacker, report.ReportId).With("attackable", "Y");
    }

    Answer Finish(Player player, Fields fields)
    {
        var battle = player.Tree.RaidStakes;
        if (!battle.Exists || battle["account"].Int != fields.Int("tar_account_idx"))
            return new Answer { Result = OtherOpponent };
        // The window with the result offers the next search for free
        player.Tree.IsSearchFree = true;
        var target = game.Players.Peek(battle["account"].Int)!;
        // The owner may have come online since then: nothing can be stolen now
        var isInTime = target.IsSimulated || Raids.IsAttacking(player, target);
        if (isInTime && player.CanHaveFought(fields.Survivors))
            return game.Raids.End(player, fields);
        // Without a star it was a defeat in any case
        return new BattleClaim(game.Tables, target, fields).Stars > 0
            ? game.Raids.Annul(player, fields)
            : game.Raids.End(player, fields.OnlySurvivors());
    }
}
