using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Looking at other bases: a visit, an opponent, a stage of the campaign.</summary>
public sealed class VisitRequests
{
    /// <summary>Gold for one search, by level of the command centre.</summary>
    static readonly int[] searchPrices = [0, 30, 30, 40, 80, 120, 150, 180, 220, 330, 430, 470, 530, 620, 800, 880, 1080, 1250, 1420, 1500, 1600];
    readonly Game game;
    readonly VillageMaker maker;

    public VisitRequests(Game game, RequestBook book)
    {
        (this.game, maker) = (game, new(game));
        book.Direct("/User/ViewVillage", Visit);
        book.Direct("/Pvp/FindOpposite", FindOpposite);
        book.Direct("/Game/GetPveInfo", Stage);
        book.Queued("/Pvp/LeagueSeasonInfo", Season);
        book.Open("/User/LoginPve", Edit);
    }

    static Answer NotFound(string text = "cannot_find_enemy") => new Answer { Text = text }.With("found_user", "N");

    Answer Visit(Player player, Fields fields) =>
        game.Players.Look(fields.Int("tar_account_idx")) is { } other ? new Answer().With("found_user", "Y").With("opposite_info", other.Village()) : NotFound();

    Answer FindOpposite(Player player, Fields fields)
    {
        var centre = Math.Clamp(player.User["hq_lv"].Int, 1, SpecBuilding.HighestLevel);
        maker.PeopleLevel(centre);
        game.Players.Save();
        var last = player.Tree["_opponent"]["account"].Int;
        var others = game.Store.Near(centre, player.User["match_score"].Int, 20).Where(account => account != player.Account && account != last).Select(game.Players.Look).OfType<Player>()
            .Where(other => other.Tree["user_shield_time"].Double / 1000 <= game.Clock.Now).Take(6).ToList();
        if (others.Count == 0) return NotFound();
        if (fields.Int("is_again", 0) != 1 && player.PayGold(searchPrices[centre], fields.IsCash) is var refusal && refusal != ResultCode.RESULT_CODE_OK) return refusal;
        var opponent = others[game.Dice.Next(others.Count)];
        var gap = (opponent.User["match_score"].Int - player.User["match_score"].Int) / 25;
        var (win, lose) = (Math.Clamp(30 + gap, 5, 60), -Math.Clamp(20 - gap, 3, 40));
        (player.Tree["_opponent"]["account"], player.Tree["_opponent"]["win"], player.Tree["_opponent"]["lose"]) = (opponent.Account, win, lose);
        game.Players.Find(player.Account);
        return player.Done().With("found_user", "Y").With("opposite_info", opponent.Village()).With("winDeltaScore", win).With("loseDeltaScore", lose);
    }

    Answer Stage(Player player, Fields fields)
    {
        var key = $"{fields.Int("story") * 1000 + fields.Int("stage")}";
        var row = game.Tables.Stages[key];
        if (!row.Exists) return ResultCode.ERR_SPEC_ID;
        var before = row["need_clear_stage"].Int;
        if (before > 0 && !player.Tree["user_pve_progress"].Any(done => done["story"].Int * 1000 + done["stage"].Int == before && done["clear_yn"].Text == "Y")) return ResultCode.ERR_UNLOCK;
        var village = Host(key, row, 0).Village();
        village.Remove("tech_unit");
        return new Answer().With("prefab", row["scene_name"].Text).With("village_json", village);
    }

    /// <summary>For whoever draws the campaign: a stage as one's own village. Only where the settings say "developer".</summary>
    Answer Edit(Fields fields)
    {
        if (!game.Link.File["developer"].Bool) return ResultCode.ERR_UNLOCK;
        var key = $"{fields.Int("pve_story") * 1000 + fields.Int("pve_stage")}";
        if (game.Tables.Stages[key] is not { Exists: true } row) return ResultCode.ERR_SPEC_ID;
        var identity = $"stage:{key}";
        if (game.Store.AccountOf(identity) is > 0 and var known) return AccountRequests.Admit(game, game.Players.Find(known)!);
        var host = Host(key, row, game.Store.NextAccount());
        host.Identity = identity;
        game.Players.Add(host);
        return AccountRequests.Admit(game, host);
    }

    Player Host(string key, Json row, int account)
    {
        var (level, dice) = (Math.Max(1, row["LV"].Int), new Random(int.Parse(key, System.Globalization.CultureInfo.InvariantCulture)));
        var host = Player.Create(game, account, account == 0 ? "" : $"Stage{key}", dice.Next(2) == 0 ? "U" : "G");
        host.User["hq_lv"] = level;
        host.Tree["user_vill_obj"] = Json.NewArray();
        var stage = game.Tables.StageBase(key);
        maker.Build(host, stage["buildings"].Keys.SelectMany(id => Enumerable.Repeat(game.Tables.Building(int.Parse(id, System.Globalization.CultureInfo.InvariantCulture))!, stage["buildings"][id].Int))
            .Select(building => (building, Math.Clamp(building.refLv.Count(needed => needed <= level), 1, Math.Max(1, building.levelLimit)))), stage["plan"].Text);
        if (stage.Has("guards") && game.Tables.Unit(stage["guards"]["unit"].Int) is { } guard)
            foreach (var garrison in host.Of(SpecBuilding.exType.DUB)) VillageMaker.Guard(host, garrison, guard, stage["guards"]["level"].Int);
        return host;
    }

    /// <summary>A season is a month; on its last day nobody climbs any more.</summary>
    Answer Season(Player player, Fields fields)
    {
        var now = DateTimeOffset.FromUnixTimeSeconds(game.Clock.Second);
        var next = new DateTimeOffset(now.Year, now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1);
        var left = (long)(next - now).TotalSeconds;
        var isOver = left <= 86400;
        return new Answer().With("season_state", isOver ? "N" : "Y").With("season_remain_time", Math.Max(0, left - 86400)).With("season_next_start", left).With("season_year", now.Year).With("season_month", now.Month);
    }
}
