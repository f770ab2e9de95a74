using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class ChaosTests
{
    const string Nowhere = "/Nowhere/At_all";

    static readonly string[] fields =
    [
        "bd_idx",
        "spec_bld_id",
        "pos_x",
        "pos_z",
        "is_cash",
        "transform_spec_id",
        "spec_unit_id",
        "train_cnt",
        "bd_idx_list",
        "slot",
        "add_count",
        "cash_type",
        "upgrade_to",
        "tech_lv",
        "spec_parts_id",
        "buy_material",
        "spec_ship_id",
        "skill",
        "tar_account_idx",
        "story",
        "stage",
        "is_again",
        "nick",
        "language",
        "gain_res_0",
        "cost_cash",
        "seq",
        "account_idx",
        "sess_id",
        "platform_user_id",
        "unit_cnt",
        "star_cnt",
        "plunder_res_0",
        "bld_plunder_amount",
        "bld_destroy_amount",
        "live_unit_json_v2",
        "report_idx",
        "opponent_report_idx",
        "replay_idx",
        "store_item",
        "id",
        "grade",
        "spy_kind",
        "spy_type",
        "ad_id",
        "last_watch_hash",
        "type",
        "amount",
        "gain_cash",
    ];

    // csharpier-ignore
    static readonly string[] codes =
    [
        "EN0101", "EN0102", "skill13_s", "parts00_s", "parts00_b", "bp_0_sk13", "buy_pack_fleet", "shield08", "PS00", "C",
        "A", "10301", "10101",
    ];

    static readonly string[] wild =
    [
        "",
        "-1",
        "0",
        "1",
        "2",
        "2147483647",
        "-2147483648",
        "99999999999999",
        "1e9",
        "'; DROP TABLE player; --",
        "../../etc/passwd",
        "%00",
        "null",
        "{\"a\":1}",
        "[1,[2],{\"id\":[]}]",
        "٣",
        "1,1,1,1001",
    ];

    [Fact]
    public void Ten_thousand_random_requests_break_nothing_and_make_nobody_rich()
    {
        // With the clock stopped, mines produce nothing: any gain would be a fault
        using var server = new TestServer();
        string[] paths = [.. server.Host.Requests.Paths.Order(StringComparer.Ordinal), Nowhere, "/"];
        var players = Enumerable.Range(0, 8).Select(i => server.NewPlayer(i % 2 == 0 ? "U" : "G")).ToArray();
        Parallel.ForEach(
            players,
            new ParallelOptions { MaxDegreeOfParallelism = 8 },
            (player, _, number) =>
            {
                var dice = new Random((int)number);
                for (var i = 0; i < 1250; i++)
                {
                    var chosen = Enumerable
                        .Range(0, dice.Next(8))
                        .Select(_ => (fields[dice.Next(fields.Length)], Value(dice, players)))
                        .DistinctBy(field => field.Item1);
                    var body = player.Body([.. chosen]);
                    if (dice.Next(50) == 0)
                        body = body[..dice.Next(body.Length)] + "&&=%";
                    var answer = Json.TryParse(player.Send(paths[dice.Next(paths.Length)], body));
                    Assert.True(answer is not null && answer.Has("code") && answer.Has("data"));
                    Assert.NotEqual((int)ResponseCode.ERR_SERVER_EX, answer["code"].Int);
                }
            }
        );
        Assert.DoesNotContain(server.Failures, failure => !failure.Contains("unknown request", StringComparison.Ordinal));
        foreach (var player in players)
        {
            var now = server.Saved(player);
            var cleared = player.Tree.Obstacles.Count - now.Obstacles.Count;
            for (var i = 0; i < 4; i++)
                Assert.InRange(now.User[$"res_{i}"].Int, 0, player.Tree.User[$"res_{i}"].Int);
            var gems = player.Tree.User.FreeGems + 3 * cleared + Collected(now);
            Assert.InRange(now.User.FreeGems, 0, gems);
            // The cheapest crate of parts has six of them for a gem
            Assert.All(now.Parts, count => Assert.InRange(count.Int, 0, 100 + 6 * gems));
        }

        // The gems that were rightly earned with goals
        int Collected(Json player) =>
            server.Host.Game.Tables.Goals.Sum(goal =>
                goal.Value.grades.Where(grade => grade.grade <= player.GoalRewards[$"r{goal.Key}"].Int)
                    .Sum(grade =>
                    {
                        Assert.True(player.GoalProgress[$"a{goal.Key}"].Int >= grade.count);
                        return server.Host.Game.Tables.GoalRewards[grade.rwdGIgrd].Sum(goods => goods.Count);
                    })
            );
    }

    static object Value(Random dice, TestPlayer[] players) =>
        dice.Next(5) switch
        {
            0 => wild[dice.Next(wild.Length)],
            1 => dice.Next(-2, 60),
            2 => 1001 + dice.Next(140),
            3 => codes[dice.Next(codes.Length)],
            _ => players[dice.Next(players.Length)].User.Account,
        };
}
