using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What the player has done so far, and which goals have already been paid.</summary>
public sealed partial class Player
{
    /// <summary>Adds to the count of a deed. The next answer tells the game.</summary>
    public void Count(Deed deed, long more = 1) => Record(deed, done => done + Math.Max(0, more));

    /// <summary>Records how far the player has come. Falling back doesn't lower it.</summary>
    public void Reach(Deed deed, long total) => Record(deed, done => Math.Max(done, total));

    void Record(Deed deed, Func<long, long> count)
    {
        if (!IsSimulated && AchievementTable.Record(game.Tables.Goals, tree.GoalProgress, deed, count))
            AddNews("achieve_his", 0);
    }

    /// <summary>Reconstructs deeds that have left a trace, for players from before they were counted.</summary>
    public void ReconstructDeeds()
    {
        tree.AreDeedsCounted = true;
        Reach(Deed.building_levels, Buildings.Sum(building => building.Level));
        Reach(Deed.command_centre, User.CentreLevel);
        Reach(
            Deed.units_trained,
            Enumerable.Range(1, Squads).Sum(squad => tree.Army[$"n{squad}"].Int) + Buildings.Sum(building => building.GarrisonSize)
        );
        for (var resource = 0; resource < 4; resource++)
            Reach(Deed.collected_gold + resource, User[$"res_{resource}"].Int);
        Reach(Deed.raids_won, tree.RaidsWon["A"].Int);
        Reach(Deed.campaign_stars, tree.Campaign.Sum(stage => CampaignRules.MissionFields.Count(mission => stage[mission].Text == "Y")));
        Reach(Deed.friends, tree.FriendAccounts.Count);
    }
}
