using System.Globalization;
using Foothold.Client;
using Foothold.Rules;
using exType = Foothold.Client.SpecBuilding.exType;

namespace Foothold.Journeys;

/// <summary>Compares what the game holds and shows with what the server would tell it at a new login.</summary>
static class ServerComparison
{
    const double Patience = 60;
    const double Counting = 2;

    /// <summary>The fields that identify a record in a list.</summary>
    static readonly Dictionary<string, string[]> identities = new()
    {
        ["building"] = ["bd_idx"],
        ["user_vill_obj"] = ["bd_idx"],
        ["tech_unit"] = ["spec_unit_id"],
        ["tech_unit_spy"] = ["spec_unit_id", "spy_type"],
        ["ship"] = ["spec_ship_id"],
        ["user_equip_parts"] = ["equip_parts_idx"],
        ["user_pve_progress"] = ["story", "stage"],
    };

    /// <summary>
    /// What both sides work out for themselves: the content of a mine at a moment that each of them chooses, and the number of
    /// the next request.
    /// </summary>
    static readonly HashSet<string> own = ["res_upd_time", "res_hold", "seq"];

    /// <summary>The game doesn't keep these sections, or not as they come.</summary>
    static readonly HashSet<string> elsewhere = ["user_pvp_record", "user_shield_time", "visit_reward", "gift_count", "friends"];

    /// <summary>Fails with everything that differs.</summary>
    public static void Check(Play play)
    {
        // What happens without a request is told with the next answer
        var isTold = false;
        WWWHelper.Post2GameServer("/Friend/RefreshList", new(), _ => isTold = true);
        play.Until(new(_ => isTold && !WWWHelper.IsWaiting && !UserData.HasOrders, _ => "A request is never answered."), Patience);
        // The counters catch up, and finished buildings get their new walls
        play.Wait(Counting);
        play.Until(
            new(
                play => !play.World.All<Building>().Any(building => building.isCreateBuilding),
                _ => "A building never gets its new walls."
            ),
            Patience
        );
        var differences = Differences(play).ToArray();
        if (differences.Length > 0)
            throw new JourneyException($"The game and the server disagree:\n  {string.Join("\n  ", differences)}");
    }

    static IEnumerable<string> Differences(Play play)
    {
        var server = Json.NewObject();
        var letters = 0;
        play.Backend.Server.Handler.BetweenRequests(players =>
        {
            var player = ServerSteps.Owner(play, players);
            letters = player.Waiting;
            foreach (var key in player.Tree.Keys.Where(key => !key.StartsWith('_') && !elsewhere.Contains(key)))
                server[key == "ship_v2" ? "ship" : key] = GameServer.Player.Clean(player.Tree[key]);
        });
        var game = UserData.instance!.data!;
        return server.Keys.SelectMany(section => Compare(section, server[section], game[section])).Concat(Screen(play, server, letters));
    }

    /// <summary>Compares what the village shows: counters, badges and buildings.</summary>
    static IEnumerable<string> Screen(Play play, Json server, int letters)
    {
        var user = server["user"];
        var counters = UI_HeaderResource.instance!.UI_ResourceLabel;
        int[] purse = [.. Enumerable.Range(0, 4).Select(i => user[$"res_{i}"].Int), user["cash"].Int + user["cash_free"].Int];
        IEnumerable<(string What, string Server, string Game)> signs =
        [
            .. purse.Select((amount, i) => (Res.AllIcons[i], TFUtil.NumberFormat(amount), counters[i].Text)),
            ("letters", letters > 0 ? TFUtil.NumberFormat(letters) : "", LeftMenu.instance!.mailCounts.Text),
            ("level", TFUtil.NumberFormat(user["lv"].Int), qz_playerinfobinder.instance!.playerLevel!.Text),
        ];
        var field = play
            .World.All<Building>()
            .Where(building => building.specBldInfo is { ex_type: not (exType.RMO or exType.BAR) })
            .ToLookup(building => building.uniqueId);
        var buildings = server["building"]
            .Where(building => SpecBuilding.GetSpec(building["spec_bld_id"].Int).ex_type != exType.BAR)
            .ToArray();
        return signs
            .Where(sign => sign.Server != sign.Game)
            .Select(sign => $"{sign.What}: {sign.Server}, but the screen shows {sign.Game}")
            .Concat(
                from building in buildings
                let known = Describe(building["lv"].Int, building["pos_x"].Int, building["pos_z"].Int)
                let shown = string.Join(
                    " and ",
                    field[building["bd_idx"].Int]
                        .Select(one => Describe(one.level, MathF.Round(one.Object.Position.X), MathF.Round(one.Object.Position.Z)))
                )
                where shown != known
                select $"building {building["bd_idx"].Int} has {known}, but the field shows {(shown.Length > 0 ? shown : "nothing")}"
            )
            .Concat(
                field
                    .Select(one => one.Key)
                    .Except(buildings.Select(building => building["bd_idx"].Int))
                    .Select(id => $"building {id} only exists on the field")
            );

        static string Describe(int level, float x, float z) => string.Create(CultureInfo.InvariantCulture, $"level {level} at {x} {z}");
    }

    static IEnumerable<string> Compare(string place, Json server, Json game)
    {
        if (server.IsObject)
            return server.Keys.Where(key => !own.Contains(key)).SelectMany(key => Compare($"{place}.{key}", server[key], game[key]));
        if (server.IsArray)
            return CompareLists(place, server, game);
        return server.Text == game.Text ? [] : [$"{place} is {server.Text}, but the game has {game.Text}"];
    }

    static IEnumerable<string> CompareLists(string place, Json server, Json game)
    {
        var known = ByIdentity(place, server);
        var shown = ByIdentity(place, game);
        foreach (var (name, record) in known)
            if (!shown.TryGetValue(name, out var same))
                yield return $"{name} is missing in the game";
            else
                foreach (var difference in Compare(name, record, same))
                    yield return difference;
        foreach (var name in shown.Keys.Except(known.Keys))
            yield return $"{name} only exists in the game";
    }

    /// <summary>Records that nothing identifies are told apart by their place in the list.</summary>
    static Dictionary<string, Json> ByIdentity(string place, Json records)
    {
        var identity = identities.GetValueOrDefault(place, []);
        return records
            .Index()
            .ToDictionary(
                one => $"{place}[{(identity.Length == 0 ? one.Index : string.Join(' ', identity.Select(key => one.Item[key].Text)))}]",
                one => one.Item
            );
    }
}
