using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The campaign: its bases, and what every stage brings once.</summary>
public sealed class CampaignRequests(Game game) : IRequests
{
    const string Yes = "Y";
    const string No = "N";
    static readonly string[] missions = ["mission_a", "mission_b", "mission_c"];

    public void AddTo(RequestBook book)
    {
        book.Add("/Game/GetPveInfo", Stage);
        book.Add("/Game/UpdatePveProgress", Finish);
        book.AddOpen("/User/LoginPve", Edit);
    }

    static string Key(Fields fields) => $"{fields.Int("story") * 1000 + fields.Int("stage")}";

    static Json? Known(Player player, int key) =>
        player.Tree["user_pve_progress"].FirstOrDefault(done => done["story"].Int * 1000 + done["stage"].Int == key);

    /// <summary>What a player has done in a stage, written down from the first time that somebody asks.</summary>
    internal static Json Progress(Player player, int key) => Known(player, key) ?? NewProgress(player, key / 1000, key % 1000);

    Answer Stage(Player player, Fields fields)
    {
        var key = Key(fields);
        var row = game.Tables.Stages[key];
        if (!row.Exists)
            return ResultCode.ERR_SPEC_ID;
        if (row["need_clear_stage"].Int is > 0 and var before && Known(player, before)?["clear_yn"].Text != "Y")
            return ResultCode.ERR_UNLOCK;
        var village = Host(game, key, player).Village();
        village.Remove("tech_unit");
        game.Raids.Abandon(player);
        player.Tree["_stage"] = key;
        return new Answer().With("prefab", row["scene_name"].Text).With("village_json", village);
    }

    /// <summary>The battle in the stage that was entered last is over. Stars stay won, and each is paid once.</summary>
    Answer Finish(Player player, Fields fields)
    {
        var key = Key(fields);
        if (player.Tree["_stage"].Text != key || game.Tables.Stages[key] is not { Exists: true } row)
            return ResultCode.ERR_CONDITION;
        player.Tree.Remove("_stage");
        player.ComeHome(Json.TryParse(fields.Text("live_unit_json_v2")) ?? Json.NewArray());
        var progress = Progress(player, row["id"].Int);
        var answer = new Answer();
        var goods = new Dictionary<string, int>();
        for (var star = 0; star < missions.Length; star++)
        {
            if (fields.Text(missions[star]) != Yes || progress[missions[star]].Text == Yes)
                continue;
            progress[missions[star]] = progress["clear_yn"] = Yes;
            player.Count(Deed.campaign_stars);
            var part = row[$"s{star + 1}_pts_id"].Text;
            var count = game.Rewards.Give(player, Goods.Read(part, row[$"s{star + 1}_pts_n"].Int), answer);
            goods[part] = goods.GetValueOrDefault(part) + count;
        }
        // What finds no room in the stores waits there for the next visit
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

    static Json NewProgress(Player player, int story, int stage)
    {
        var progress = Json.NewObject();
        progress["story"] = story;
        progress["stage"] = stage;
        progress["combined"] = story * 1000 + stage;
        progress["clear_yn"] = No;
        foreach (var mission in missions)
            progress[mission] = No;
        for (var i = 0; i < 4; i++)
            progress[$"res_{i}"] = 0;
        player.Tree["user_pve_progress"].Add(progress);
        return progress;
    }

    /// <summary>For whoever draws the campaign: a stage as one's own village. Only where the settings say "developer".</summary>
    Answer Edit(Fields fields)
    {
        if (!game.Link.IsForDevelopers)
            return ResultCode.ERR_UNLOCK;
        var key = $"{fields.Int("pve_story") * 1000 + fields.Int("pve_stage")}";
        if (game.Tables.Stages[key] is not { Exists: true } row)
            return ResultCode.ERR_SPEC_ID;
        var identity = Identity.OfStage(key);
        if (game.Store.AccountOf(identity) is > 0 and var known)
            return LoginRequests.Admit(game, game.Players.Find(known)!);
        var host = Host(game, key, game.Players.NextAccount(), "G");
        host.Identity = identity;
        game.Players.Add(host);
        return LoginRequests.Admit(game, host);
    }

    /// <summary>Whom a player meets in a stage. Nobody lands on his own people.</summary>
    internal static Player Host(Game game, string key, Player player) => Host(game, key, 0, player.Nation == "U" ? "G" : "U");

    static Player Host(Game game, string key, int account, string nation)
    {
        var level = Math.Max(1, game.Tables.Stages[key]["LV"].Int);
        var host = Player.Create(game, account, account == 0 ? "" : $"Stage{key}", nation);
        host.User["hq_lv"] = level;
        host.Tree["user_vill_obj"] = Json.NewArray();
        var stage = game.Tables.StageBase(key);
        var wanted = new List<(BuildingRow Row, int Level)>();
        foreach (var id in stage["buildings"].Keys)
        {
            var row = BuiltBy(game, nation, game.Tables.Building(int.Parse(id, CultureInfo.InvariantCulture))!);
            var height = Math.Clamp(VillageMaker.LevelAt(row, level, host), 1, Math.Max(1, row.levelLimit));
            wanted.AddRange(Enumerable.Repeat((row, height), stage["buildings"][id].Int));
        }
        new VillageMaker(game).Build(host, wanted, stage["plan"].Text);
        if (stage.Has("guards") && game.Tables.Unit(stage["guards"]["unit"].Int) is { } guard)
            foreach (var garrison in host.Of(exType.DUB))
                VillageMaker.Guard(host, garrison, guard, stage["guards"]["level"].Int);
        return host;
    }

    /// <summary>Each nation has its own towers; the stages name those of one of them.</summary>
    static BuildingRow BuiltBy(Game game, string nation, BuildingRow row) =>
        TableReader.Fits(row.nation, nation)
            ? row
            : game.Tables.Buildings.FirstOrDefault(other => other.art == row.art && TableReader.Fits(other.nation, nation)) ?? row;
}
