using System.Globalization;
using Foothold.Client;
using Foothold.GameServer;
using Foothold.Rules;
using exType = Foothold.Client.SpecBuilding.exType;

namespace Foothold.Journeys;

/// <summary>Compares what the game holds and shows with what the server would tell it at a new login.</summary>
static class ServerComparison
{
    const double MaxSeconds = 60;
    const double Delay = 6;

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
    /// The fields that only one side uses, or that each side calculates for itself: the content of a mine at a moment of its
    /// choice, how many guards are still to come, the number of the next request.
    /// </summary>
    static readonly HashSet<string> own = ["active_yn", "act_cnt", "res_upd_time", "res_hold", "seq"];

    /// <summary>The sections that the game doesn't store, or stores in another form.</summary>
    static readonly HashSet<string> elsewhere = ["user_pvp_record", "user_shield_time", "visit_reward", "gift_count", "friends"];

    /// <summary>Fails if anything differs, and lists the differences.</summary>
    public static void Check(Play play)
    {
        // What happens without a request is told with the next answer
        var isTold = false;
        WWWHelper.Post2GameServer("/Shop/GetItemCooltimes", new(), _ => isTold = true);
        play.Until(new(_ => isTold && !WWWHelper.IsWaiting && !UserData.HasOrders, _ => "A request is never answered."), MaxSeconds);
        // Counters take a moment to catch up, and finished buildings to get their new walls
        play.Until(
            new(play => !Differences(play).Any(), play => $"The game and the server disagree:\n  {string.Join("\n  ", Differences(play))}"),
            Delay
        );
    }

    static IEnumerable<string> Differences(Play play)
    {
        List<string> differences = [];
        ServerSteps.Change(
            play,
            player =>
            {
                // The game has settled its own data in the same way
                player.Settle();
                differences = [.. Data(player), .. Signs(player), .. Field(play, player)];
            }
        );
        return differences;
    }

    static IEnumerable<string> Data(GameServer.Player player)
    {
        var game = UserData.instance!.data!;
        return player
            .Tree.Keys.Where(section => !section.StartsWith('_') && !elsewhere.Contains(section))
            // Guards have just arrived, and count for a goal: the next answer says so
            .Where(section => section != "achieve_his" || !player.Tree.UnreportedChanges.Has(section))
            .SelectMany(section =>
            {
                var name = section == "ship_v2" ? "ship" : section;
                return Compare(name, GameServer.Player.Clean(player.Tree[section]), game[name]);
            });
    }

    /// <summary>Compares what the village shows, and a few numbers that the game keeps in its own way.</summary>
    static IEnumerable<string> Signs(GameServer.Player player)
    {
        var user = UserData.instance!;
        var counters = UI_HeaderResource.instance!.UI_ResourceLabel;
        int[] purse = [.. player.Resources, player.Gems];
        IEnumerable<(string What, string Server, string Game)> signs =
        [
            .. purse.Select((amount, i) => ($"the counter of {Res.AllIcons[i]}", TFUtil.NumberFormat(amount), counters[i].Text)),
            (
                "the number of letters",
                player.UnansweredLetters > 0 ? TFUtil.NumberFormat(player.UnansweredLetters) : "",
                LeftMenu.instance!.mailCounts.Text
            ),
            ("the level", TFUtil.NumberFormat(player.User.Level), qz_playerinfobinder.instance!.playerLevel!.Text),
            ("the end of the shield", Text(player.Tree.ShieldEnd / 1000), Text(user.shield_end_time)),
            ("the list of friends", Accounts(player.Section("friends")), Accounts(user.data!["friends"])),
        ];
        return signs.Where(sign => sign.Server != sign.Game).Select(sign => $"{sign.What} should be {sign.Server}, not {sign.Game}");

        static string Accounts(Json friends) => string.Join(' ', friends["friend_list"].Select(friend => friend.Account).Order());
    }

    /// <summary>Compares the buildings on the field with their records. Yards stand wherever there is room for one, and what
    /// is being built for the first time looks like level 1.</summary>
    static IEnumerable<string> Field(Play play, GameServer.Player player)
    {
        var standing = play
            .World.All<Building>()
            .Where(building => building.specBldInfo is { ex_type: not (exType.RMO or exType.BAR) })
            .ToLookup(
                building => building.uniqueId,
                building => Describe(building.level, building.Object.Position.X, building.Object.Position.Z)
            );
        var known = player
            .Buildings.Where(record => player.Row(record).ex_type != exType.BAR)
            .ToDictionary(record => record.UniqueId, record => Describe(record.Level, record.CellX, record.CellZ));
        foreach (var (building, record) in known)
            if (string.Join(" and ", standing[building]) is var shown && shown != record)
                yield return $"building {building} should have {record}, not {(shown.Length > 0 ? shown : "be missing")}";
        foreach (var building in standing.Select(one => one.Key).Except(known.Keys))
            yield return $"building {building} only exists on the field";

        static string Describe(int level, float x, float z) =>
            $"level {Math.Max(1, level)} at {Text(MathF.Round(x))} {Text(MathF.Round(z))}";
    }

    static string Text(double number) => number.ToString(CultureInfo.InvariantCulture);

    static IEnumerable<string> Compare(string place, Json server, Json game)
    {
        if (server.IsObject)
            return server.Keys.Where(key => !own.Contains(key)).SelectMany(key => Compare($"{place}.{key}", server[key], game[key]));
        if (server.IsArray)
            return CompareLists(place, server, game);
        // A missing value reads as 0
        return server.Text == game.Text || !game.Exists && server.Text == "0"
            ? []
            : [$"{place} is {server.Text}, but the game has {game.Text}"];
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

    /// <summary>Returns the records of a list by their identity. If they have none, their place in the list is used.</summary>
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
