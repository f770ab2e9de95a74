using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Gift crates: each comes with a short film, and their number per day is limited.</summary>
public sealed class CrateRequests(Game game) : IRequests
{
    /// <summary>
    /// The answer if a crate needs more films. It isn't an error: the game asks after every film, and most crates need only
    /// one.
    /// </summary>
    const int NotYet = 1;

    public void AddTo(RequestBook book)
    {
        book.Add("/Ads/List", List);
        book.Add("/Ads/AddWatchCount", Watch);
        book.Add("/Ads/Reward", Open);
    }

    /// <summary>Returns the numbers of films watched towards the next crate of a kind, and of crates opened today.</summary>
    Json Progress(Player player, int crate)
    {
        var progress = player.Tree.CrateProgress[$"{crate}"];
        if (progress["day"].Int != game.Clock.Day)
        {
            progress["day"] = game.Clock.Day;
            progress["opened"] = 0;
        }
        return progress;
    }

    Answer List(Player player, Fields fields)
    {
        var list = Json.NewArray();
        foreach (var crate in game.Tables.Crates.Keys.Order())
        {
            var progress = Progress(player, crate);
            var counts = Json.NewObject();
            counts["watch_cnt"] = progress["watched"].Int;
            counts["opened_cnt"] = progress["opened"].Int;
            list.Add(counts);
        }
        return new Answer().With("user_ads_progress", list);
    }

    /// <summary>Registers the start of a film. Two can't be watched at the same time.</summary>
    Answer Watch(Player player, Fields fields)
    {
        if (!game.Tables.Crates.ContainsKey(fields.Int("ad_id")))
            return ResultCode.ERR_SPEC_ID;
        // The game reports the start by its own clock
        if (!float.TryParse(fields.Text("last_watch_hash"), CultureInfo.InvariantCulture, out var clock) || !(clock >= 0))
            return ResultCode.ERR_PARAMS;
        var last = player.Tree.LastFilm;
        if (last["session"].Text == player.User.SessionId && clock <= last["clock"].Float)
            return ResultCode.ERR_PARAMS;
        last["session"] = player.User.SessionId;
        last["clock"] = clock;
        var progress = Progress(player, fields.Int("ad_id"));
        // A film that was interrupted still doesn't count
        if (!HasEnded(progress))
            progress["watched"] = Math.Max(0, progress["watched"].Int - 1);
        progress["watched"] = progress["watched"].Int + 1;
        progress["since"] = game.Clock.Now;
        return new Answer().With("watch_cnt", progress["watched"].Int);
    }

    Answer Open(Player player, Fields fields)
    {
        if (game.Tables.Crates.GetValueOrDefault(fields.Int("ad_id")) is not { } crate)
            return ResultCode.ERR_SPEC_ID;
        var progress = Progress(player, crate.id);
        if (progress["opened"].Int >= crate.max_watch_num)
            return Answer.Refuse(ResultCode.ERR_MAX_OVER_LIMIT, "ui_ad_none_left");
        if (progress["watched"].Int < Math.Max(1, crate.max_open_watch_num) || !HasEnded(progress))
            return new() { Result = NotYet };
        progress["watched"] = 0;
        progress["opened"] = progress["opened"].Int + 1;
        var answer = new Answer();
        var inside = Json.NewArray();
        foreach (var reward in game.Tables.InCrates[crate.id].rewards)
        {
            var steps = reward.unit > 0 ? (reward.max - reward.min) / reward.unit : 0;
            var goods = Goods.Read(reward.id, reward.min + game.Dice.Next(steps + 1) * reward.unit);
            var one = Json.NewObject();
            one["id"] = goods.Code;
            one["amount"] = game.Rewards.Give(player, goods, answer);
            inside.Add(one);
        }
        return answer.With("adsRewards", inside).With(player, "user");
    }

    /// <summary>Whether the current film can be over by now. The game's clock may be slightly ahead.</summary>
    bool HasEnded(Json progress) => !game.Clock.IsRecent(progress["since"].Double, CrateRow.FilmSeconds - 1);
}
