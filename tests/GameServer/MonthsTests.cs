using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>What the coast is like for a player who comes back every evening for months.</summary>
public sealed class MonthsTests : IDisposable
{
    const int Days = 90;
    const int DaysPerLevel = 9;
    const int RaidsPerEvening = 5;
    readonly FrozenTime time = new();
    readonly TestServer server;
    readonly TestPlayer player;

    public MonthsTests()
    {
        server = new(time);
        player = server.NewVeteran("Harper", 5);
        // Without soldiers, the search goes by the command centre. The ships win on their own
        server.Change(
            player,
            home =>
            {
                for (var squad = 1; squad <= 10; squad++)
                    home.Tree.Army[$"id{squad}"] = -1;
            }
        );
        Live(30);
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    Game Game => server.Host.Game;
    Player Me => Game.Players.Peek(player.Account)!;
    Player[] Neighbours => [.. Game.Store.SimulatedAccounts().Select(account => Game.Players.Peek(account)!)];

    bool IsAlly(Player other) => Me.IsFriend(other.Account) || other.User.ClanId == Me.User.ClanId;

    /// <param name="times">How often the neighbours do something, ten seconds apart.</param>
    void Live(int times)
    {
        for (var i = 0; i < times; i++)
        {
            Game.Clock.Skip(10);
            server.Host.Live();
        }
    }

    /// <summary>Wins a raid with three stars.</summary>
    /// <returns>The opponent.</returns>
    Player Raid()
    {
        var village = RaidTests.Attack(server, player, lands: false);
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", RaidTests.Report(village)));
        return Game.Players.Peek(village.User.Account)!;
    }

    /// <summary>Accepts all friend requests, and returns how many there were.</summary>
    int AcceptFriends()
    {
        player.Do("/Gift/GiftList_v2");
        var requests = player.Last.Letters.Where(letter => letter["gift_type"].Text == GameServer.Player.Request).ToArray();
        foreach (var request in requests)
            Assert.Equal(0, player.Do("/Gift/GiftAction", ("gift_idx", request["gift_idx"].Text), ("action_type", "Y")));
        return requests.Length;
    }

    /// <summary>What the clan has said about the player's victories since then.</summary>
    string[] Cheers(double since) =>
        [
            .. Game
                .Store.Lines(Game.Clans.Of(Me)!.Room, ChatRooms.MaxLines)
                .Select(Json.Parse)
                .Where(line => line["date"].Double >= since)
                .Select(line => line["key"].Text)
                .Where(key => key.StartsWith("talk_clan_stars", StringComparison.Ordinal)),
        ];

    [Fact]
    public void Neighbours_go_on_climbing_and_make_friends_while_allies_keep_the_peace()
    {
        Assert.Equal(0, player.Do("/Clan/Search", ("search_type", 1), ("search_text", "Lighthouse")));
        Assert.Equal(0, player.Do("/Clan/Join", ("apply_type", 1), ("target_clan_idx", player.Last["clan_list"].Single().ClanId)));
        var wins = new Dictionary<(int, string), int>();
        var moves = new Dictionary<int, (int Medals, int Day)>();
        var raided = new HashSet<int>();
        var daysOfRequests = new List<int>();
        var cheers = 0;
        for (var day = 1; day <= Days; day++)
        {
            Game.Clock.Skip(86400);
            var allies = Neighbours.Where(IsAlly).Select(one => one.Account).ToHashSet();
            // An ordinary player, who wins and loses
            server.Change(player, home => home.AddMedals(12 * home.User.CentreLevel * home.User.CentreLevel - home.User.Medals));
            player.Login("U", "Harper");
            var raiders = Me.Reports.Take(player.Tree["log_recent_defence"].Count).Select(report => report["atk_account_idx"].Int);
            Assert.DoesNotContain(raiders, allies.Contains);

            var evening = Game.Clock.Now;
            for (var raid = 0; raid < RaidsPerEvening; raid++)
            {
                var opponent = Raid();
                Assert.False(IsAlly(opponent));
                raided.Add(opponent.Account);
                Live(10);
                daysOfRequests.AddRange(Enumerable.Repeat(day, AcceptFriends()));
            }
            Assert.Distinct(Cheers(evening));
            cheers += Cheers(evening).Length;
            foreach (var one in Neighbours)
            {
                foreach (var side in (string[])["A", "D"])
                {
                    Assert.True(
                        one.Wins(side) >= wins.GetValueOrDefault((one.Account, side)),
                        $"{one.User.Nick} lost victories on day {day}"
                    );
                    wins[(one.Account, side)] = one.Wins(side);
                }
                if (moves.GetValueOrDefault(one.Account).Medals != one.User.Medals)
                    moves[one.Account] = (one.User.Medals, day);
                Assert.True(
                    day - moves[one.Account].Day < 14,
                    $"{one.User.Nick} hasn't moved in the league since day {moves[one.Account].Day}"
                );
            }
            if (day % DaysPerLevel == 0)
                server.Change(player, home => home.User.CentreLevel++);
        }
        Assert.True(raided.Count > 40);
        Assert.True(cheers > Days / 2);
        // Somebody new asks every month, and old friends don't stay beginners
        Assert.All((int[])[1, 31, 61], first => Assert.InRange(daysOfRequests.Count(day => day >= first && day < first + 30), 2, 10));
        Assert.All(Me.Friends, friend => Assert.True(Game.Players.Peek(friend)!.User.CentreLevel >= Me.User.CentreLevel - 2));
        // Others have taken their places
        time.Now = DateTimeOffset.FromUnixTimeSeconds(Game.Clock.Second);
        server.Restart();
        Live(20);
        Assert.All(Enumerable.Range(1, 20), level => Assert.True(Neighbours.Count(one => one.User.CentreLevel == level) >= 6));
    }
}
