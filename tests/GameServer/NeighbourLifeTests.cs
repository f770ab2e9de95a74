using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>The lives of the neighbours, by a clock that the test controls.</summary>
public sealed class NeighbourLifeTests : IDisposable
{
    readonly TestServer server = new(EarlyInSeason());
    readonly TestPlayer player;

    static FrozenTime EarlyInSeason() => new() { Now = new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero) };

    public NeighbourLifeTests() => player = server.NewVeteran("Harper", 5);

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    Game Game => server.Host.Game;

    void Live(int seconds)
    {
        for (var second = 0; second < seconds; second++)
        {
            Game.Clock.Skip(1);
            server.Host.Live();
        }
    }

    /// <summary>Signs in again, and returns the latest chat messages.</summary>
    string[] ReadChat(string language = "en")
    {
        server.Change(player, one => one.Tree["language"] = language);
        player.Login("U", "Harper");
        return
        [
            .. server
                .Host.Handler.Receive(player.Account, player.User.SessionId, "BASIC_INFO", Json.NewObject())!
                .Select(message => Json.Parse(message[2..])[1]["chat_msg"].Text),
        ];
    }

    Player Neighbour(Func<Player, bool> which) =>
        Game.Store.SimulatedAccounts().Select(account => Game.Players.Peek(account)!).First(which);

    static (string, object)[] To(Player other) => [("to_account_idx", other.Account), ("to_user_idx", other.Account), ("to_shard_no", 1)];

    [Fact]
    public void Players_are_greeted_promptly_and_in_their_language()
    {
        Live(61);
        var greeting = Assert.Single(ReadChat());
        Assert.Contains(Enumerable.Range(1, 4), i => greeting == Game.Phrases.Text("en", $"talk_greeting_{i}", "Harper"));
        var korean = Assert.Single(ReadChat("kr"));
        Assert.Contains(Enumerable.Range(1, 4), i => korean == Game.Phrases.Text("kr", $"talk_greeting_{i}", "Harper"));
        Game.Clock.Skip(3600);
        server.Host.Live();
        Assert.Single(ReadChat());
        // Small talk starts again when the player is back
        Live(600);
        Assert.True(ReadChat().Length > 2);
    }

    /// <summary>In older versions, the victories of the neighbours' clans were counted from zero.</summary>
    [Fact]
    public void Clans_from_an_older_version_get_their_past_victories_once()
    {
        Live(30);
        Assert.True(Wins() > 10);
        server.Host.Handler.BetweenRequests(_ => Game.Clans.Find(1)!.Tree.AreOldWinsCounted = false);
        Assert.True(Again(from: 2) > 10);
        Assert.Equal(2, Again(from: 2));

        int Wins() => Game.Clans.Peek(1)!.Tree.ClanWins;

        int Again(int from)
        {
            server.Host.Handler.BetweenRequests(_ => Game.Clans.Find(1)!.Tree.ClanWins = from);
            server.Restart();
            Live(30);
            return Wins();
        }
    }

    [Fact]
    public void A_raided_neighbour_complains_answers_and_may_ask_for_friendship()
    {
        Live(61);
        var village = RaidTests.Attack(server, player);
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", RaidTests.Report(village)));
        Live(91);
        var line = Json.Parse(Game.Store.Lines(ChatRooms.World, 1).Single());
        Assert.Equal((village.User.Nick, "Harper"), (line.Nick, line["name"].Text));
        Assert.StartsWith("talk_raid_3_", line["key"].Text);
        // Nobody else is online to answer a public message
        server.Host.Handler.Receive(
            player.Account,
            player.User.SessionId,
            "CHAT_CHANNEL",
            Json.Parse("""{"chat_msg": "Sorry about the doormat"}""")
        );
        Live(21);
        line = Json.Parse(Game.Store.Lines(ChatRooms.World, 1).Single());
        Assert.Equal(village.User.Nick, line.Nick);
        Assert.StartsWith("talk_private_", line["key"].Text);
        Live(600);
        Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
        var request = player.Last.Letters.Single(letter => letter["gift_type"].Text == "F");
        Assert.Equal(village.User.Account, request["sender_idx"].Int);
        Assert.Equal(0, player.Do("/Gift/GiftAction", ("gift_idx", request["gift_idx"].Text), ("action_type", "Y")));
        Assert.True(Game.Players.Peek(request["sender_idx"].Int)!.IsFriend(player.Account));
    }

    [Fact]
    public void Neighbours_become_friends_answer_and_send_presents_even_after_a_restart()
    {
        Live(30);
        var kind = Neighbour(one => (one.Account + player.Account) % 8 != 0);
        var aloof = Neighbour(one => (one.Account + player.Account) % 8 == 0);
        foreach (var one in (Player[])[kind, aloof])
            Assert.Equal(0, player.Do("/Friend/Invite_v1", To(one)));
        server.Restart();
        player.Address = server.Host.Address;
        // The new server's clock begins where the test's stands
        Live(30 + 241);
        Assert.Equal(0, player.Do("/Friend/BasicInfo"));
        Assert.Equal((kind.User.Nick, 0), (player.Last["friend"].Single().Nick, player.Last["friend_ingame_invite"].Count));
        Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
        Assert.Equal(
            ("N", aloof.Account),
            (player.Last.Letters.Single()["gift_type"].Text, player.Last.Letters.Single()["sender_idx"].Int)
        );

        string[] Talk() => [.. Game.ChatRooms.Messages(Game.Players.Peek(player.Account)!, kind.Account).Select(line => line.Nick)];
        foreach (var text in (string[])["Hello", "Are you there?"])
            server.Host.Handler.Receive(
                player.Account,
                player.User.SessionId,
                "CHAT_FRIEND",
                Json.Parse($$"""{"chat_msg": "{{text}}", "to_account_idx": {{kind.Account}}}""")
            );
        Live(26);
        Assert.Equal([kind.User.Nick, "Harper", "Harper", kind.User.Nick], Talk());
        Assert.InRange(Game.Players.Peek(kind.Account)!.SecondsAway, 0, 26);

        Live(500);
        Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
        var parcel = player.Last.Letters.First();
        Assert.Equal(("U", kind.Account, "8"), (parcel["gift_type"].Text, parcel["sender_idx"].Int, parcel["item_id"].Text));
        Assert.Equal(0, player.Do("/Gift/GiftAction", ("gift_idx", parcel["gift_idx"].Text), ("action_type", "Y")));
    }

    [Fact]
    public void Fifty_friend_requests_take_days_to_be_answered_and_a_few_take_minutes()
    {
        Live(30);
        foreach (var account in Game.Store.SimulatedAccounts().Take(50))
            Assert.Equal(0, player.Do("/Friend/Invite_v1", To(Game.Players.Peek(account)!)));
        Live(600);
        Assert.InRange(Friends(), 2, 3);
        Game.Clock.Skip(86400);
        Live(1);
        Assert.InRange(Friends(), 7, 12);
        // The letters expire before that, but all are answered
        Game.Clock.Skip(7 * 86400);
        Live(1);
        Assert.InRange(Friends(), 40, 50);
        Assert.Empty(server.Saved(player).AskedAccounts);

        int Friends() => server.Saved(player).FriendAccounts.Count;
    }

    [Fact]
    public void Friends_only_fight_each_other_if_there_is_nobody_else()
    {
        Live(30);
        var around = Game.Store.SimulatedAccounts().Select(account => Game.Players.Peek(account)!).Where(IsInReach).ToArray();
        Befriend(around[2..]);
        Assert.Equal(around[..2].Select(one => one.Account), Opponents());
        // Not even if everybody else has just been raided
        server.Change(player, _ => Array.ForEach(around[..2], one => Game.Players.Find(one.Account)!.Shield(600, Game.Clock.Now)));
        Assert.Equal(around[..2].Select(one => one.Account), Opponents());
        Befriend(around[..2]);
        Assert.True(Opponents().Length > 2);
        // Others have moved in an hour later, and haven't copied the bases of those who made room for them
        Game.Clock.Skip(3600);
        Live(40);
        var friends = Game.Players.Peek(player.Account)!.Friends.ToArray();
        var newcomers = Opponents().Except(friends).ToArray();
        Assert.Equal(6, newcomers.Length);
        Assert.NotEmpty(newcomers.Select(Base).Except(friends.Select(Base)));

        void Befriend(Player[] others) =>
            server.Change(player, me => Array.ForEach(others, one => me.Befriend(Game.Players.Find(one.Account)!)));

        static bool IsInReach(Player one) => one.User.CentreLevel is >= 3 and <= 5;

        int[] Opponents() => [.. Game.Neighbours.Opponents(Game.Players.Peek(player.Account)!).Select(one => one.Account).Order()];

        string Base(int account) =>
            string.Join(' ', Game.Players.Peek(account)!.Buildings.Select(one => $"{one.BuildingType}:{one.CellX}:{one.CellZ}"));
    }

    [Fact]
    public void Every_message_is_answered_and_no_answer_is_repeated_while_there_are_others()
    {
        var all = Game.Phrases.Count("talk_private");
        for (var line = 0; line < all + 3; line++)
        {
            Game.Clock.Skip(600);
            server.Host.Handler.Receive(
                player.Account,
                player.User.SessionId,
                "CHAT_CHANNEL",
                Json.Parse("""{"chat_msg": "Anybody there?"}""")
            );
            Live(21);
        }
        Assert.Contains(Game.ChatRooms.Listeners, one => one.Account == player.Account);
        var answers = Game
            .Store.Lines(ChatRooms.World, ChatRooms.MaxLines)
            .Select(line => Json.Parse(line)["key"].Text)
            .Where(key => key.StartsWith("talk_private_", StringComparison.Ordinal))
            .ToArray();
        Assert.Equal((all + 3, all), (answers.Length, answers.Take(all).Distinct().Count()));
    }

    /// <summary>Nobody signs in again after the machine has slept for an hour.</summary>
    [Fact]
    public void Small_talk_goes_on_after_the_lid_was_closed()
    {
        Live(30);
        Assert.Equal(0, player.Do("/Clan/Search", ("search_type", 1), ("search_text", "Lighthouse")));
        var clan = player.Last["clan_list"].Single().ClanId;
        Assert.Equal(0, player.Do("/Clan/Join", ("apply_type", 1), ("target_clan_idx", clan)));
        Live(600);
        Game.Clock.Skip(3600);
        var woken = Game.Clock.Now;
        for (var visit = 0; visit < 3; visit++)
        {
            Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
            Live(600);
        }
        Assert.True(CountSince(ChatRooms.World, "talk_chat_") > 1);
        Assert.True(CountSince(Game.Clans.Peek(clan)!.Room, "talk_clan_chat_") > 0);

        int CountSince(string room, string group) =>
            Game
                .Store.Lines(room, ChatRooms.MaxLines)
                .Select(Json.Parse)
                .Count(line => line["date"].Double > woken && line["key"].Text.StartsWith(group, StringComparison.Ordinal));
    }

    /// <summary>In older versions, all of the neighbours' clans wanted medals.</summary>
    [Fact]
    public void Beginners_without_medals_can_join_a_clan_even_in_an_older_world()
    {
        Live(30);
        server.Host.Handler.BetweenRequests(_ =>
        {
            foreach (var number in Game.Store.Clans("", ""))
                Game.Clans.Find(number)!.Tree.MedalsNeeded = 10;
        });
        server.Restart();
        Live(30);
        var beginner = server.NewPlayer();
        Assert.Equal(0, beginner.User.Medals);
        Assert.Equal(0, beginner.Do("/Clan/Search", ("search_type", 0), ("page", 1), ("offset", 10)));
        var open = beginner.Last["clan_list"].Where(clan => clan.JoinType == ClanRules.Open && clan.MedalsNeeded == 0).ToArray();
        Assert.Equal(2, open.Length);
        Assert.Equal(0, beginner.Do("/Clan/Join", ("apply_type", 1), ("target_clan_idx", open[0].ClanId)));
    }

    [Fact]
    public void Neighbours_lead_clans_and_apply_to_those_of_players()
    {
        Live(30);
        Assert.Equal(0, player.Do("/Clan/Search", ("search_type", 0), ("page", 1), ("offset", 10)));
        var clans = player.Last["clan_list"].ToArray();
        Assert.Equal((6, 3, 2), (clans.Length, clans.Count(clan => clan.JoinType == 0), clans.Count(clan => clan.JoinType == 1)));
        Assert.All(clans, clan => Assert.True(clan.MemberCount >= 8 && clan.Introduction.Length > 0));

        server.Change(
            player,
            one =>
            {
                one.User.Medals = 400;
                one.User.Gold = 20000;
            }
        );
        var wolves = clans.First(clan => clan.JoinType == 1 && clan.MedalsNeeded <= 400).ClanId;
        Assert.Equal(0, player.Do("/Clan/Application", ("apply_type", 1), ("target_clan_idx", wolves)));
        Live(301);
        Assert.Equal(0, player.Do("/Clan/MyClanInfo"));
        Assert.Equal((wolves, 4), (player.Last.Clan.ClanId, player.Last.Clan.MemberRank));
        Assert.Equal(0, player.Do("/Clan/Secession", ("target_clan_idx", wolves)));

        // The first one has a typing error
        Assert.Equal(0, player.Do("/Clan/Secession", ("target_clan_idx", Found("Lat Birds"))));
        var own = Found("Late Birds");
        Live(241);
        Assert.Equal(0, player.Do("/Clan/ApplicationList", ("target_clan_idx", own)));
        var applicant = player.Last["clan_application"].Single();
        Assert.Equal(0, player.Do("/Clan/Join", ("apply_type", 3), ("target_clan_idx", own), ("apply_idx", applicant["apply_idx"].Text)));
        Live(16);
        Assert.Equal(0, player.Do("/Clan/GetBoard", ("clan_idx", own)));
        Assert.Equal("MRI MRA MSG", string.Join(' ', player.Last["board_list"].Select(entry => entry["msg_type"].Text)));

        // Others apply after a leader has let many wait, and refused them
        server.Host.Handler.BetweenRequests(_ =>
        {
            var late = Game.Clans.Find(own)!;
            foreach (var one in Game.Store.SimulatedAccounts().Select(account => Game.Players.Find(account)!).Where(IsFree).Take(12))
                Game.Clans.Apply(late, one);
        });
        // Whoever has just applied is online
        Assert.All(Game.Clans.Peek(own)!.Applications, one => Assert.Equal(0, Game.Players.Peek(one.Int)!.SecondsAway));
        Game.Clock.Skip(2 * 86400);
        Live(1);
        Assert.Equal(12, Game.Clans.Peek(own)!.Applications.Count);
        Assert.Equal(0, player.Do("/Clan/ApplicationList", ("target_clan_idx", own)));
        foreach (var apply_idx in player.Last["clan_application"].Select(one => one["apply_idx"].Text).ToArray())
            Assert.Equal(0, player.Do("/Clan/Join", ("apply_type", 4), ("target_clan_idx", own), ("apply_idx", apply_idx)));
        Game.Clock.Skip(2 * 86400);
        Live(1);
        Assert.Single(Game.Clans.Peek(own)!.Applications);

        // In older versions, nobody applied any more after that
        Game.Store.RemoveErrand("apply", own);
        server.Restart();
        Live(270);
        Assert.Equal(2, Game.Clans.Peek(own)!.Applications.Count);

        static bool IsFree(Player one) => one.User.ClanId == 0;

        int Found(string name)
        {
            Assert.Equal(
                0,
                player.Do(
                    "/Clan/Create",
                    ("c_name", name),
                    ("c_mark", "0|0|0"),
                    ("c_introduce", "Yawn"),
                    ("c_join_type", 1),
                    ("c_join_medal", 1)
                )
            );
            return player.Last.Clan.ClanId;
        }
    }

    [Fact]
    public void The_neighbours_of_a_level_have_different_armies_even_in_old_worlds()
    {
        var all = Enumerable.Range(1, 6).Select(which => server.Host.Neighbour(8, which).Account).ToArray();
        foreach (var account in all)
        {
            var old = Game.Players.Find(account)!;
            old.Tree.Taste = 0;
            old.Tree.Army["id1"] = old.Tree.Army["id2"] = -1;
        }
        Game.Save();
        Live(60);
        var armies = all.Select(account => Game.Players.Peek(account)!)
            .Select(one => string.Join(' ', Enumerable.Range(1, one.Squads).Select(squad => one.Tree.Army[$"id{squad}"].Int)));
        Assert.Equal(6, armies.Distinct().Count());
    }

    /// <summary>Friends keep up with the player, and somebody new moves in for each of them.</summary>
    [Fact]
    public void Making_forty_friends_does_not_cost_a_good_player_the_place_in_the_league()
    {
        var best = server.NewVeteran("Vera", 20);
        Live(60);
        server.Change(best, one => one.AddMedals(5000 - one.User.Medals));
        Game.Clock.Skip(25 * 86400);
        Live(60);
        var rank = Rank();
        Assert.InRange(rank, 2, 10);
        var friends = Game.Store.SimulatedAccounts().TakeLast(40).ToArray();
        server.Change(best, one => Array.ForEach(friends, friend => one.Befriend(Game.Players.Find(friend)!)));
        for (var hour = 0; hour < 24; hour++)
        {
            Game.Clock.Skip(3600);
            Live(60);
        }
        Assert.Equal(rank, Rank());

        int Rank() => 1 + Array.FindIndex(Game.Ranking.ThisSeason(), one => one.Account == best.Account);
    }

    /// <summary>Otherwise the league would be over for good once somebody has overtaken everybody.</summary>
    [Fact]
    public void Each_season_somebody_wants_to_beat_the_last_ones_best_player()
    {
        Live(60);
        server.Change(player, one => one.AddMedals(20_000 - one.User.Medals));
        Game.Clock.Skip(28 * 86400);
        player.Login("U", "Harper");
        Live(120);
        Game.Clock.Skip(28 * 86400);
        Live(120);
        Assert.Contains(Game.Ranking.ThisSeason(), one => one.User.Medals > 20_000);
        Assert.Equal(player.Account, Ranking.LastSeason(Game.Ranking.ThisSeason())[0].Account);
    }

    /// <summary>The server is already running while the game shows its title.</summary>
    [Fact]
    public void The_goals_of_a_new_season_wait_until_somebody_plays()
    {
        Live(60);
        server.Change(player, one => one.AddMedals(20_000 - one.User.Medals));
        Game.Clock.Skip(28 * 86400);
        Live(120);
        Game.Clock.Skip(3600);
        player.Login("U", "Harper");
        Live(120);
        var goals = Game.Store.SimulatedAccounts().Select(account => Game.Players.Peek(account)!.Tree.Goal);
        Assert.Equal(3, goals.Count(goal => goal > 20_500));
    }

    /// <summary>For example, one who has missed a season. After a weaker season, the others come down again.</summary>
    [Theory]
    [InlineData(14, 1)]
    [InlineData(7, 7)]
    public void A_player_who_suddenly_leads_by_far_is_overtaken_within_a_week_but_not_for_ever(int day, int daysUntilNextVisit)
    {
        Live(60);
        Game.Clock.Skip(day * 86400);
        Earn(12_000);
        for (var days = 0; days < 7; days += daysUntilNextVisit)
        {
            Game.Clock.Skip(daysUntilNextVisit * 86400);
            player.Login("U", "Harper");
            Live(60);
        }
        Assert.True(Best() > 12_000);
        for (var month = 0; month < 2; month++)
        {
            Game.Clock.Skip(30 * 86400);
            player.Login("U", "Harper");
            Earn(500);
            Live(120);
        }
        Game.Clock.Skip(20 * 86400);
        Live(120);
        Assert.InRange(Best(), 5_000, 12_000);

        void Earn(int medals) => server.Change(player, one => one.AddMedals(medals - one.User.Medals));

        int Best() => Game.Ranking.ThisSeason().Where(one => one.IsSimulated).Max(one => one.User.Medals);
    }

    [Fact]
    public void Neighbours_gain_medals_during_the_season_and_its_best_players_are_rewarded_once()
    {
        Live(600);
        // Their lives don't use the random numbers of battles
        using (var quiet = new TestServer(EarlyInSeason()))
        {
            quiet.NewVeteran("Harper", 5);
            Assert.Equal(quiet.Host.Game.Dice.Next(), Game.Dice.Next());
        }
        var strong = Neighbour(one => one.User.CentreLevel == 18);
        var early = strong.User.Medals;
        var worth = strong.Tree.Strength!.Value;
        Game.Clock.Skip(25 * 86400);
        Live(30);
        var late = Game.Players.Peek(strong.Account)!.User.Medals;
        Assert.True(early < late && Math.Abs(late - worth) <= 60, $"{early}, {late} of {worth}");

        server.Change(player, one => one.User.Medals = 100_000);
        Game.Clock.Skip(5 * 86400);
        player.Login("U", "Harper");
        player.Login("U", "Harper");
        Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
        var prize = player.Last.Letters.Single(letter => letter["title"].Text == "mail_season_reward");
        Assert.Equal(("R", "4", "500"), (prize["gift_type"].Text, prize["item_id"].Text, prize["item_cnt"].Text));
    }
}
