using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The campaign: its bases, and the rewards that each stage pays once.</summary>
public sealed class CampaignRequests(Game game) : IRequests
{
    const string Yes = "Y";

    public void AddTo(RequestBook book)
    {
        book.Add("/Game/GetPveInfo", Enter);
        book.Add("/Game/UpdatePveProgress", Finish);
        book.AddOpen("/User/LoginPve", Edit);
    }

    /// <param name="begin">The prefix of the two field names.</param>
    static string KeyOf(Fields fields, string begin = "") => $"{fields.Int($"{begin}story") * 1000 + fields.Int($"{begin}stage")}";

    Answer Enter(Player player, Fields fields)
    {
        var stage = KeyOf(fields);
        var row = game.Tables.Stages[stage];
        if (!row.Exists)
            return ResultCode.ERR_SPEC_ID;
        if (row["need_clear_stage"].Int is > 0 and var before && player.Stage(before)?["clear_yn"].Text != Yes)
            return ResultCode.ERR_UNLOCK;
        var village = game.Campaign.Host(stage, player).Village();
        village.Remove("tech_unit");
        game.Raids.Abandon(player);
        player.Tree.CurrentStage = stage;
        return new Answer().With("prefab", row["scene_name"].Text).With("village_json", village);
    }

    /// <summary>Ends the battle in the stage entered last. Stars stay won, and each is paid once.</summary>
    Answer Finish(Player player, Fields fields)
    {
        var stage = KeyOf(fields);
        if (player.Tree.CurrentStage != stage || game.Tables.Stages[stage] is not { Exists: true } row)
            return ResultCode.ERR_CONDITION;
        player.Tree.CurrentStage = "";
        var hasFought = player.CanHaveFought(fields.Survivors);
        player.ComeHome(fields.Survivors);
        var answer = new Answer();
        var progress = player.EnterStage(row["id"].Int);
        if (!hasFought)
        {
            // Players who have seen a new star are told that it doesn't count. The report contains the old ones, too
            if (CampaignRules.MissionFields.Any(mission => fields.Text(mission) == Yes && progress[mission].Text != Yes))
                answer.With("uncounted", 1);
            fields = fields.OnlySurvivors();
        }
        var goods = new Dictionary<string, int>();
        for (var star = 0; star < CampaignRules.MissionFields.Length; star++)
        {
            var mission = CampaignRules.MissionFields[star];
            if (fields.Text(mission) != Yes || progress[mission].Text == Yes)
                continue;
            progress[mission] = Yes;
            progress["clear_yn"] = Yes;
            player.Count(Deed.campaign_stars);
            var part = row[$"s{star + 1}_pts_id"].Text;
            var count = game.Rewards.Give(player, Goods.Read(part, row[$"s{star + 1}_pts_n"].Int), answer);
            goods[part] = goods.GetValueOrDefault(part) + count;
        }
        // Loot that doesn't fit into the stores stays there for the next attempt
        for (var i = 0; i < 4; i++)
        {
            var taken = progress[$"res_{i}"].Int;
            var left = Math.Max(0, row[$"res_{i}"].Int - taken);
            progress[$"res_{i}"] = taken + player.Earn(i, Math.Clamp(fields.Int($"res_{i}", 0), 0, left));
        }
        return answer
            .With(player, "user", "unit_deck")
            .With("star_reward_list", Rewards.List(goods))
            .With("user_pve_progress", Json.NewArray([progress.Copy()]));
    }

    /// <summary>
    /// Opens a stage for editing, as if it were the player's own village. Only works if the settings say "developer".
    /// </summary>
    Answer Edit(Fields fields)
    {
        if (!game.Link.IsForDevelopers)
            return ResultCode.ERR_UNLOCK;
        var stage = KeyOf(fields, "pve_");
        if (!game.Tables.Stages.Has(stage))
            return ResultCode.ERR_SPEC_ID;
        var identity = Identity.OfStage(stage);
        if (game.Store.AccountOf(identity) is > 0 and var known)
            return LoginRequests.Admit(game, game.Players.Find(known)!);
        var host = game.Campaign.Host(stage, game.Players.NextAccount(), "G");
        host.Identity = identity;
        game.Players.Add(host);
        return LoginRequests.Admit(game, host);
    }
}
