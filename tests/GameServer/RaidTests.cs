using Foothold.GameServer;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>Battles between players, as the attacker's game reports them.</summary>
public sealed class RaidTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    TestPlayer Veteran(string name, int centre = 6) => server.NewVeteran(name, centre);

    Json Tree(TestPlayer player) => server.Saved(player);

    static int[] Wallet(Json user) => [.. Enumerable.Range(0, 4).Select(i => user[$"res_{i}"].Int)];

    /// <summary>
    /// A report which claims that every building was destroyed, and that this much was taken from each. It asks for no stars:
    /// these depend on what was destroyed.
    /// </summary>
    internal static (string, object)[] Report(Json village, int loot = 1_000_000, string live = "[]", string? destroyed = null) =>
        [
            ("tar_account_idx", village.User.Account),
            ("win", "Y"),
            ("star_cnt", 0),
            ("report_idx", -1),
            ("live_unit_json_v2", live),
            ("plunder_res_0", loot),
            ("plunder_res_1", loot),
            ("plunder_res_2", loot),
            ("plunder_res_3", loot),
            (
                "bld_plunder_amount",
                $"[{string.Join(',', village.Buildings.Select(one => $$"""{"id": "{{one.UniqueId}}", "plunder": "{{loot}}"}"""))}]"
            ),
            (
                "bld_destroy_amount",
                destroyed
                    ?? $"[{string.Join(',', village.Buildings.CountBy(one => one.BuildingType).Select(kind => $$"""{"id": "{{kind.Key}}", "cnt": "{{kind.Value}}"}"""))}]"
            ),
        ];

    /// <summary>Finds an opponent, starts a raid and lets this much time pass. Returns the opponent's village.</summary>
    internal static Json Attack(TestServer server, TestPlayer player, double seconds = 60, bool lands = true)
    {
        Assert.Equal(0, player.Do("/Pvp/FindOpposite", ("is_cash", 0), ("is_again", 1)));
        var village = player.Last.Opponent;
        Assert.Equal(0, player.Do("/Pvp/StartBattle", ("tar_account_idx", village.User.Account)));
        if (lands)
            Land(server, player);
        server.Host.Game.Clock.Skip(seconds);
        return village;
    }

    /// <summary>Sends one soldier of the last squad into battle: without anybody ashore, nothing can be won.</summary>
    internal static void Land(TestServer server, TestPlayer player)
    {
        var deck = server.Saved(player).Army;
        var slot = Enumerable.Range(1, 10).Last(slot => deck[$"n{slot}"].Int > 0);
        Assert.Equal(0, player.Do("/UnitDeck/Dispatch", ("slot", slot), ("spec_unit_id", deck[$"id{slot}"].Text), ("unit_cnt", 1)));
    }

    [Fact]
    public void A_raid_is_settled_once_even_if_its_report_is_repeated()
    {
        var player = Veteran("Falk");
        var village = Attack(server, player);
        var before = Wallet(player.User);
        var medals = player.User.Medals;
        var parts = Tree(player).Parts.Sum(part => part.Int);
        var body = player.Body(Report(village));
        var first = player.Send("/Pvp_v3/FinishBattle_v3", body);
        var after = Tree(player);
        server.Restart();
        player.Address = server.Host.Address;
        Assert.Equal(first, player.Send("/Pvp_v3/FinishBattle_v3", body));
        Assert.Equal(2, player.Do("/Pvp_v3/FinishBattle_v3", Report(village)));
        foreach (var key in (string[])["res_0", "res_3", "match_score"])
            Assert.Equal(after.User[key].Text, Tree(player).User[key].Text);
        Assert.Equal(after.Parts.ToString(), Tree(player).Parts.ToString());

        var told = Json.Parse(first)["data"];
        var defender = server.Saved(village.User.Account);
        Assert.True(told.User.Medals > medals);
        Assert.Equal(3 * (5 + 6 / 2), told["star_reward_list"].Sum(good => good["cnt"].Int));
        Assert.Equal(
            3 * (5 + 6 / 2) + told["league_reward_list"].Where(good => good["id"].Text.StartsWith("PS")).Sum(good => good["cnt"].Int),
            after.Parts.Sum(part => part.Int) - parts
        );
        player.Do("/Report/Recent");
        var report = Assert.Single(player.Last.Reports);
        for (var i = 0; i < 4; i++)
        {
            var stolen = report[$"stolen_res_{i}"].Int;
            Assert.InRange(Wallet(told.User)[i] - before[i], 0, stolen * 1.7);
            // The contents of the mines aren't part of the stock
            Assert.InRange(village.User[$"res_{i}"].Int - defender.User[$"res_{i}"].Int, 0, stolen);
            Assert.InRange(stolen, 1, village.User[$"res_{i}"].Int);
        }
        Assert.Equal(("A", 3, 100, -1), (report.Side, report.Stars, report.DestroyedPercent, report.ReplayId));
    }

    /// <summary>Otherwise, a few recruits on a beginner's beach would bring more than a whole army elsewhere.</summary>
    [Fact]
    public void Stars_of_a_much_weaker_base_bring_fewer_parts()
    {
        var player = Veteran("Ida", 18);
        var village = Attack(server, player);
        server.Host.Handler.BetweenRequests(players => players.Find(village.User.Account)!.User.CentreLevel = 6);
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", Report(village)));
        Assert.Equal(3 * RaidRules.PartsOfStar(6 + 2), player.Last["star_reward_list"].Sum(good => good["cnt"].Int));
    }

    [Theory]
    [InlineData("[]", 0)]
    [InlineData("nonsense", 0)]
    [InlineData("""[{"id": "4", "cnt": "99"}]""", 0)]
    [InlineData(
        """[{"id": "1", "cnt": "5000"},{"id": "2", "cnt": "1"},{"id": "3", "cnt": "1"},{"id": "-7", "cnt": "1"},{"id": "2147483647", "cnt": "1"}]""",
        1
    )]
    public void Only_destroyed_buildings_of_the_base_count(string destroyed, int stars)
    {
        var player = Veteran("Mara");
        var village = Attack(server, player);
        var before = Wallet(player.User);
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", Report(village, destroyed: destroyed)));
        player.Do("/Report/Recent");
        Assert.Equal(stars, player.Last.Reports[0].Stars);
        if (stars == 0)
            Assert.Equal(before, Wallet(Tree(player).User));
    }

    [Fact]
    public void An_eager_raider_always_finds_somebody_and_seldom_the_same()
    {
        var player = Veteran("Bruno");
        var found = new List<int>();
        for (var i = 0; i < 30; i++)
        {
            var village = Attack(server, player, 10, lands: false);
            Assert.NotEqual(found.LastOrDefault(), village.User.Account);
            found.Add(village.User.Account);
            Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", Report(village)));
        }
        Assert.True(found.Distinct().Count() >= 12);
    }

    [Fact]
    public void Bases_that_were_turned_down_only_return_once_all_others_have_been_shown()
    {
        var player = Veteran("Nora", 9);
        Attack(server, player);
        var found = Enumerable.Range(0, 40).Select(_ => Search()).ToArray();
        var all = found.Distinct().Count();
        Assert.InRange(all, 12, 20);
        Assert.Equal(found[..all], found[all..(2 * all)]);

        int Search()
        {
            Assert.Equal(0, player.Do("/Pvp/FindOpposite", ("is_cash", 0)));
            return player.Last.Opponent.User.Account;
        }
    }

    /// <summary>Otherwise, good players would have to win nearly all of their battles to get ahead.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(1000)]
    [InlineData(20_000)]
    public void A_victory_brings_more_medals_than_a_defeat_costs_however_many_the_player_has(int medals)
    {
        var player = Veteran("Bruno");
        server.Change(player, home => home.AddMedals(medals - home.User.Medals));
        Assert.Equal(0, player.Do("/Pvp/FindOpposite", ("is_cash", 0), ("is_again", 1)));
        Assert.InRange(-player.Last["loseDeltaScore"].Int, 1, player.Last["winDeltaScore"].Int - 1);
    }

    [Fact]
    public void Neighbours_empty_their_mines_as_players_do()
    {
        var player = Veteran("Rosa");
        var clock = server.Host.Game.Clock;
        Attack(server, player);
        clock.Skip(7 * 86400);
        var mines = Attack(server, player)
            .Buildings.Where(building => server.Host.Game.Tables.Buildings[building.BuildingType].ex_type == exType.RES)
            .ToArray();
        Assert.NotEmpty(mines);
        Assert.All(mines, mine => Assert.InRange(clock.Now - mine.LastUpdate, 0, 3 * 3600 + 1));
    }

    [Fact]
    public void Survivors_return_to_their_squads_and_are_never_counted_twice()
    {
        var player = Veteran("Tomas");
        void Fill(int count) =>
            server.Change(
                player,
                home =>
                {
                    var deck = home.Tree.Army;
                    for (var slot = 1; slot <= 3; slot++)
                    {
                        deck[$"id{slot}"] = Rifleman;
                        deck[$"n{slot}"] = count;
                    }
                }
            );
        int Send(int slot, int count) =>
            player.Do("/UnitDeck/Dispatch", ("slot", slot), ("spec_unit_id", Rifleman), ("unit_cnt", count), ("game_mode", 1));
        int[] Home() => [.. Enumerable.Range(1, 3).Select(slot => Tree(player).Army[$"n{slot}"].Int)];

        Fill(6);
        var village = Attack(server, player, lands: false);
        Assert.Equal((0, 0, 422), (Send(1, 6), Send(2, 4), Send(2, 4)));
        Assert.Equal([0, 2, 6], Home());
        // The order of the third squad comes later than the report
        Assert.Equal(
            0,
            player.Do(
                "/Pvp_v3/FinishBattle_v3",
                Report(
                    village,
                    live: """[{"slot": "1", "id": "0", "ori": "6", "buf": "8", "live": "8"},{"slot": "2", "id": "0", "ori": "4", "buf": "4", "live": "1"},{"slot": "3", "id": "0", "ori": "6", "buf": "6", "live": "2"},{"slot": "9", "id": "-1", "ori": "99", "live": "99"}]"""
                )
            )
        );
        Assert.Equal(0, Send(3, 6));
        Assert.Equal([6, 3, 2], Home());
        player.Do("/Report/Recent");
        Assert.Equal(7, Json.Parse(player.Last.Reports[0].AttackerLosses).Single().Fallen);

        // A player who returns without a report has lost the battle
        Attack(server, player, lands: false);
        Send(1, 5);
        var medals = player.User.Medals;
        player.Login("U", "Tomas");
        Assert.Equal([1, 3, 2], Home());
        Assert.InRange(player.User.Medals, 0, Math.Max(0, medals - 1));
        Assert.Equal(2, player.Do("/Pvp_v3/FinishBattle_v3", Report(village)));
        player.Do("/Report/Recent");
        Assert.Equal([0, 3], player.Last.Reports.Select(report => report.Stars));
    }

    [Fact]
    public void A_battle_that_ended_before_the_game_was_closed_is_settled_with_the_next_login()
    {
        var player = Veteran("Olga");
        var other = Veteran("Pavel");
        void Return(int account, params (string Key, object Value)[] report) =>
            player.Ask(
                "/User/Login",
                ("platform_type", "AN"),
                ("platform_user_id", "Olga"),
                (
                    "unsent_battle",
                    $"/Pvp_v3/FinishBattle_v3?account_idx={account}&{string.Join('&', report.Select(field => $"{field.Key}={Uri.EscapeDataString($"{field.Value}")}"))}"
                )
            );
        int[] Stars()
        {
            player.Login("U", "Olga");
            player.Do("/Report/Recent");
            return [.. player.Last.Reports.Select(report => report.Stars)];
        }

        var report = Report(Attack(server, player));
        Return(player.User.Account, report);
        Assert.Equal([3], Stars());
        // The same report doesn't count twice, and neither does one for another account
        Return(player.User.Account, report);
        Assert.Equal([3], Stars());
        report = Report(Attack(server, player));
        Return(other.User.Account, report);
        Assert.Equal([0, 3], Stars());
        // A damaged report must not prevent the login
        foreach (
            var damaged in (string[])
                [
                    "?",
                    "/Pvp_v3/FinishBattle_v3",
                    "/Pvp_v3/FinishBattle_v3?%&=&&tar",
                    $"/Pvp_v3/FinishBattle_v3?account_idx={player.User.Account}&tar_account_idx=x&live_unit_json_v2=7",
                    "/User/ChangeNick?nick=X",
                ]
        )
            Assert.Equal(
                "Olga",
                player
                    .Ask("/User/Login", ("platform_type", "AN"), ("platform_user_id", "Olga"), ("unsent_battle", damaged))["data"]
                    .User.Nick
            );
    }

    [Fact]
    public void Players_online_or_shielded_cannot_be_raided_and_each_attack_allows_one_revenge()
    {
        var player = Veteran("Ingrid");
        var other = Veteran("Noor");
        var mine = player.User.Account;
        var theirs = other.User.Account;
        Assert.Equal(405, player.Do("/Pvp/StartBattle", ("tar_account_idx", theirs)));
        player.Do("/Pvp/ViewRevengeVill", ("tar_account_idx", theirs));
        Assert.Equal("N", player.Last["attackable"].Text);

        void Found(TestPlayer attacker, int target) =>
            server.Change(
                attacker,
                home => home.Tree.OfferedStakes = Json.Parse($$"""{"account":{{target}},"win":30,"lose":-20,"centre":6}""")
            );
        Found(other, mine);
        Assert.Equal(3, other.Do("/Pvp/StartBattle", ("tar_account_idx", mine)));
        server.Host.Game.Clock.Skip(600);
        Assert.Equal(0, other.Do("/Pvp/StartBattle", ("tar_account_idx", mine)));
        Land(server, other);
        player.Login("U", "Ingrid");
        Assert.InRange(player.Tree["pvp_remain_time"].Int, 1, 240);
        Assert.Equal("Noor", player.Tree["attacker_user"].Nick);
        var stock = Wallet(Tree(player).User);
        server.Host.Game.Clock.Skip(60);
        var village = other.Ask("/User/ViewVillage", ("tar_account_idx", mine))["data"].Opponent;
        Assert.Equal(0, other.Do("/Pvp_v3/FinishBattle_v3", Report(village)));
        server.Host.Game.Clock.Skip(600);
        Found(other, mine);
        Assert.Equal(4, other.Do("/Pvp/StartBattle", ("tar_account_idx", mine)));

        player.Login("U", "Ingrid");
        Assert.Equal(
            ("0", "Noor", "Y"),
            (
                player.Tree["pvp_remain_time"].Text,
                player.Tree["log_recent_defence"].Single().AttackerNick,
                player.Tree["log_recent_defence"][0]["atk_win"].Text
            )
        );
        Assert.All(Wallet(player.User).Zip(stock), pair => Assert.True(pair.First < pair.Second));
        server.Host.Game.Clock.Skip(600);
        Assert.Equal(0, player.Do("/Pvp/ViewRevengeVill", ("tar_account_idx", theirs)));
        Assert.Equal("Y", player.Last["attackable"].Text);
        village = player.Last.Opponent;
        Assert.Equal(0, player.Do("/Pvp/StartBattle", ("tar_account_idx", theirs)));
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", Report(village, destroyed: "[]")));
        player.Do("/Pvp/ViewRevengeVill", ("tar_account_idx", theirs));
        Assert.Equal("N", player.Last["attackable"].Text);
        player.Do("/Report/Recent");
        Assert.Equal([false, true], player.Last.Reports.Select(report => report.IsRevengeLost));
    }

    /// <summary>
    /// The raider's stores have no room but for what the search has cost, the squad has extra bunks, and a building site is still
    /// standing at the end.
    /// </summary>
    [Fact]
    public void Reports_say_the_same_as_the_result_on_the_screen()
    {
        const int Bunks = 12;
        const int Squad = 10;
        var player = Veteran("Jonas");
        server.Change(
            player,
            home =>
            {
                home.Tree.Army["id1"] = Rifleman;
                home.Tree.Army["n1"] = Squad;
                home.User.Gold = home.Caps()[0];
                server.Host.Game.Rewards.Give(home, new(GoodsKind.Equipment, Bunks, 1), new());
                home.Tech(Rifleman)!["equip_idx0"] = home.Tree.Equipment[^1].ItemId;
            }
        );
        var village = Attack(server, player, lands: false);
        var site = village.Buildings.First(one => server.Host.Game.Tables.Buildings[one.BuildingType].ex_type == exType.ACA).BuildingType;
        server.Host.Handler.BetweenRequests(players =>
            players.Find(village.User.Account)!.Buildings.First(one => one.BuildingType == site).Level = 0
        );
        Assert.Equal(0, player.Do("/UnitDeck/Dispatch", ("slot", 1), ("spec_unit_id", Rifleman), ("unit_cnt", Squad)));
        foreach (var building in village.Buildings.Where(one => one.BuildingType == site).ToArray())
            village.Buildings.Remove(building);
        var live = $$"""[{"slot": "1", "id": "{{Rifleman}}", "ori": "{{Squad}}", "buf": "{{Squad + 1}}", "live": "0"}]""";
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", Report(village, live: live)));
        player.Do("/Report/Recent");
        var report = player.Last.Reports[0];
        Assert.Equal(
            (2, RaidRules.SearchPrices[6], Squad + 1),
            (report.Stars, report["stolen_res_0"].Int, Json.Parse(report.AttackerLosses).Single().Fallen)
        );
        Assert.InRange(report.DestroyedPercent, 50, 99);
        Assert.True(server.Saved(village.User.Account).AllReports[0]["stolen_res_0"].Int > 0);
    }

    [Fact]
    public void Stars_pay_what_the_player_can_still_use()
    {
        var player = Veteran("Petra");
        var game = server.Host.Game;
        server.Change(
            player,
            home =>
            {
                foreach (var ship in home.Tree.Ships)
                    ship.Level = game.Tables.Ship(ship.ShipType)!.levelLimit;
                foreach (var tech in home.Tree.Units)
                    tech.TechLevel = tech.UnitType == Medic ? 1 : game.Tables.Unit(tech.UnitType)!.maxLevel;
                for (var squad = 1; squad <= home.Squads; squad++)
                    home.Tree.Army[$"id{squad}"] = Rifleman;
            }
        );
        var home = game.Players.Peek(player.Account)!;
        Assert.Contains(game.Rewards.WantedPart(home), (string[])["PS04", "PS01"]);
        server.Change(player, home => home.Tech(Medic)!.TechLevel = game.Tables.Unit(Medic)!.maxLevel);
        Assert.StartsWith("SK", game.Rewards.WantedPart(home), StringComparison.Ordinal);
        // Then come parts for foreign units that nobody has investigated yet
        server.Change(player, home => Array.ForEach(game.Tables.Skills, skill => home.Tree.SkillLevels[$"s{skill.id}"] = skill.maxLevel));
        Assert.NotEmpty(home.UnknownUnits);
        Assert.StartsWith("PS", game.Rewards.WantedPart(home), StringComparison.Ordinal);
    }

    [Fact]
    public void A_league_pays_its_percentage_even_of_a_few_parts()
    {
        const int Raids = 25;
        const int Bronze = 100;
        var player = Veteran("Petra");
        var parts = 0;
        var bonus = 0;
        for (var i = 0; i < Raids; i++)
        {
            server.Change(player, home => home.User.Medals = Bronze);
            Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", Report(Attack(server, player))));
            parts += player.Last["star_reward_list"].Sum(good => good["cnt"].Int);
            bonus += player.Last["league_reward_list"].Where(good => good["id"].Text.StartsWith("PS")).Sum(good => good["cnt"].Int);
        }
        Assert.Equal(parts * 3 / 100, bonus);
    }

    /// <summary>Otherwise, players with full stores would pile up gold in their mailbox, where no raider finds it.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(150, 50)]
    [InlineData(5000, 63)]
    public void A_leagues_bonus_is_paid_as_far_as_it_fits_into_the_stores(int room, int bonus)
    {
        const int Loot = 100;
        var player = Veteran("Greta");
        server.Change(player, home => home.AddMedals(100_000));
        var village = Attack(server, player);
        server.Change(player, home => home.User.Gold = home.Caps()[0] - room);
        var before = server.Saved(player).User.Gold;
        (string, object)[] onlyGold = [("plunder_res_0", Loot), ("bld_plunder_amount", "[]"), .. Report(village, loot: 0)];
        Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", onlyGold));
        Assert.Equal(Math.Min(room, Loot + bonus), player.User.Gold - before);
        Assert.Equal(bonus, player.Last["league_reward_list"].FirstOrDefault(good => good["id"].Text == "BSGD")?["cnt"].Int ?? 0);
        Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
        Assert.Empty(player.Last.Letters);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_raid_cut_off_by_a_crash_is_dated_when_it_was_fought(bool hasReport)
    {
        var player = Veteran("Hugo");
        var village = Attack(server, player);
        var fought = server.Host.Game.Clock.Second;
        server.Host.Game.Clock.Skip(3 * 86400);
        if (hasReport)
            Assert.Equal(0, player.Do("/Pvp_v3/FinishBattle_v3", Report(village)));
        player.Login("U", "Hugo");
        player.Do("/Report/Recent");
        var report = player.Last.Reports.Single(report => report.Side == "A");
        Assert.InRange(report["reg_date"].Long, fought, fought + 180);
        Assert.Equal(hasReport ? 3 : 0, report.Stars);
    }

    /// <summary>One raider's connection is so slow that the base is open to others again, and the next one is already there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_late_report_takes_nothing_from_a_player_but_a_defeat_stays_one(bool isWon)
    {
        var owner = Veteran("Ruth");
        var slow = Veteran("Anton");
        var next = Veteran("Oskar");
        server.Host.Game.Clock.Skip(600);
        Enter(slow);
        server.Host.Game.Clock.Skip(300);
        Enter(next);
        var before = Wallet(Tree(owner).User);
        var medals = Tree(slow).User.Medals;
        var destroyed = isWon ? null : $$"""[{"id": "{{BuildingId.GoldMine}}", "cnt": "1"}]""";
        Assert.Equal(0, slow.Do("/Pvp_v3/FinishBattle_v3", Report(Tree(owner), destroyed: destroyed)));
        Assert.Equal(isWon, slow.Last["uncounted"].Int == 1);
        Assert.Equal(before, Wallet(Tree(owner).User));
        Assert.Equal(isWon ? medals : medals - 20, Tree(slow).User.Medals);

        // The owner has to wait for the other one, and then hears about everything
        owner.Login("U", "Ruth");
        Assert.InRange(owner.Tree["pvp_remain_time"].Int, 1, 240);
        Assert.Equal("Oskar", owner.Tree["attacker_user"].Nick);
        server.Host.Game.Clock.Skip(60);
        Assert.Equal(0, next.Do("/Pvp_v3/FinishBattle_v3", Report(Tree(owner))));
        owner.Login("U", "Ruth");
        Assert.Equal(0, owner.Tree["pvp_remain_time"].Int);
        Assert.Equal(isWon ? 1 : 2, owner.Tree["log_recent_defence"].Count);

        void Enter(TestPlayer raider)
        {
            server.Change(
                raider,
                home =>
                {
                    home.User.Medals = 500;
                    home.Tree.OfferedStakes = Json.Parse($$"""{"account":{{owner.Account}},"win":30,"lose":-20,"centre":6}""");
                }
            );
            Assert.Equal(0, raider.Do("/Pvp/StartBattle", ("tar_account_idx", owner.Account)));
            Land(server, raider);
        }
    }

    /// <summary>Without a star, it isn't even a defeat; but the next raider would find nothing more to take.</summary>
    [Fact]
    public void Players_who_have_lost_their_stores_are_left_in_peace()
    {
        var player = Veteran("Ulla");
        server.Host.Game.Clock.Skip(600);
        var raider = Veteran("Gregor");
        server.Change(
            raider,
            home => home.Tree.OfferedStakes = Json.Parse($$"""{"account":{{player.Account}},"win":30,"lose":-20,"centre":6}""")
        );
        Assert.Equal(0, raider.Do("/Pvp/StartBattle", ("tar_account_idx", player.Account)));
        server.Host.Game.Clock.Skip(60);
        var stores = Tree(player)
            .Buildings.Select(one => server.Host.Game.Tables.Buildings[one.BuildingType])
            .Where(row => row.ex_type is exType.RST or exType.RES)
            .CountBy(row => row.id)
            .Select(kind => $$"""{"id": "{{kind.Key}}", "cnt": "{{kind.Value}}"}""");
        Assert.Equal(0, raider.Do("/Pvp_v3/FinishBattle_v3", Report(Tree(player), destroyed: $"[{string.Join(',', stores)}]")));
        Assert.Equal(0, Tree(player).AllReports[0].Stars);
        Assert.True(server.Host.Game.Players.Peek(player.Account)!.IsShielded);
    }

    [Fact]
    public async Task Only_the_two_opponents_can_watch_a_recording()
    {
        var player = Veteran("Elias");
        var stranger = Veteran("Hanna");
        var village = Attack(server, player);
        player.Do("/Pvp_v3/FinishBattle_v3", Report(village));
        (string, object)[] fields =
        [
            ("report_idx", player.Last.ReportId),
            ("opponent_report_idx", player.Last["opponent_report_idx"].Text),
            ("__upload_file__", "/home/elias/../ATK_1.gz"),
        ];
        byte[] recording = [0x42, 0x5a, 0x68, 0x39, 0, 255, 13, 10, 45, 45, 0xc3];
        Assert.NotEqual(0, stranger.Upload("/Pvp_v3/SaveReplay", recording, fields));
        Assert.NotEqual(0, player.Upload("/Pvp_v3/SaveReplay", new byte[4_000_001], fields));
        Assert.Equal(0, player.Upload("/Pvp_v3/SaveReplay", recording, fields));
        Assert.NotEqual(0, player.Upload("/Pvp_v3/SaveReplay", [1, 2, 3], fields));

        player.Do("/Report/Recent");
        var replay = player.Last.Reports[0].ReplayId;
        Assert.Equal(replay, server.Saved(village.User.Account).AllReports[0].ReplayId);
        Assert.Equal("Y", stranger.Ask("/Report/GetReplay", ("replay_idx", replay))["data"]["replay_info"]["replay_deleted"].Text);
        var info = player.Ask("/Report/GetReplay", ("replay_idx", replay))["data"]["replay_info"];
        using var http = new HttpClient();
        Assert.Equal(recording, await http.GetByteArrayAsync(info["replay_url"].Text, TestContext.Current.CancellationToken));
        // Guessing numbers doesn't find anything
        foreach (var guess in (string[])[$"/replays/{replay}", $"/replays/{replay}/0", info["replay_url"].Text.Replace("/1/", "/2/")])
            Assert.False(
                (await http.GetAsync(new Uri(server.Host.Address, guess), TestContext.Current.CancellationToken)).IsSuccessStatusCode
            );
        server.Host.Game.Clock.Skip(30 * 86400);
        Assert.Equal("Y", player.Ask("/Report/GetReplay", ("replay_idx", replay))["data"]["replay_info"]["replay_deleted"].Text);
    }
}
