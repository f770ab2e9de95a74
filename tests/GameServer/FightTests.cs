using Foothold.GameServer;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>Raids by simulated neighbours, and their recordings.</summary>
public sealed class FightTests : IDisposable
{
    const int Dead = 5;
    readonly TestServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    /// <summary>Lets a week pass, and returns the reports of the raids in that time, the latest first.</summary>
    Json[] RaidsOfAWeek(TestPlayer player)
    {
        var seen = player.Tree["server_time"].Double;
        server.Host.Game.Clock.Skip(7 * 86400);
        player.Login("U", "Lena");
        player.Do("/Report/Recent");
        return [.. player.Last.Reports.Where(report => report["reg_date"].Double >= seen)];
    }

    /// <summary>Lets some squads land at a base, and returns the report. With the same luck it is the same fight.</summary>
    Fields Raid(Player raider, Player home, int luck, params (int Unit, int Count)[] squads) => Land(raider, home, luck, squads).Report();

    Fight Land(Player raider, Player home, int luck, params (int Unit, int Count)[] squads)
    {
        var sent = Json.NewArray();
        foreach (var (unit, count) in squads)
        {
            var squad = Json.NewObject();
            squad["slot"] = sent.Count + 1;
            squad["id"] = unit;
            squad.Sent = count;
            sent.Add(squad);
        }
        var fight = new Fight(server.Host.Game.Tables, raider, home, sent, new(luck));
        fight.Play();
        return fight;
    }

    /// <summary>How many soldiers of the first squads come home.</summary>
    static int Survivors(Fields report, int squads = int.MaxValue) =>
        Json.Parse(report.Text("live_unit_json_v2")).Where(squad => squad["slot"].Int <= squads).Sum(squad => squad.Survivors);

    /// <summary>How many buildings were destroyed: all of them, or those of one kind.</summary>
    static int Ruins(Fields report, int? kind = null) =>
        Json.Parse(report.Text("bld_destroy_amount"))
            .Where(ruins => kind is null || ruins["id"].Int == kind)
            .Sum(ruins => ruins["cnt"].Int);

    [Theory]
    [InlineData(4)]
    [InlineData(8)]
    [InlineData(13)]
    public async Task The_recording_of_a_raid_matches_its_report(int centre)
    {
        var player = server.NewVeteran("Lena", centre);
        using var http = new HttpClient();
        var rows = server.Host.Game.Tables.Buildings.Where(row => row.prefabId is { Length: > 0 }).ToDictionary(row => row.prefabId!);
        foreach (var report in RaidsOfAWeek(player))
        {
            var info = player.Ask("/Report/GetReplay", ("replay_idx", report.ReplayId))["data"]["replay_info"];
            var (head, records) = ReplayFile.Unpack(
                await http.GetByteArrayAsync(info["replay_url"].Text, TestContext.Current.CancellationToken)
            );
            var battle = Json.Parse(head["battleData"].Text);
            foreach (
                var (reported, recorded) in new[]
                {
                    ("atk_nick", "attacker_name"),
                    ("def_nick", "defender_name"),
                    ("atk_dest_per", "destroyedPctg"),
                    ("stolen_res_0", "res_0"),
                    ("stolen_res_3", "res_3"),
                    ("atk_dead_unit_json", "deadUnit"),
                }
            )
                Assert.Equal(report[reported].Text, battle[recorded].Text);
            // A small base looks the same in both nations' tables, but not in their colours
            Assert.Equal(player.Tree.User.Nation, battle["defender_nation"].Text);

            // The whole base is in the recording, and the buildings that fall are those in the report
            var births = records.Where(record => record.recordType == RecordType.GEN_BUILDING).ToDictionary(record => record.recordId);
            Assert.All(
                player.Tree.Buildings,
                building => Assert.Contains(births.Values, birth => rows[birth.prefabId!].id == building.BuildingType)
            );
            var fallen = records.Where(record => record.recordType == RecordType.DESTROY_BUILDING).ToArray();
            Assert.Equal(fallen.Length, fallen.Select(record => record.recordId).Distinct().Count());
            Assert.Equal(
                report.DestroyedPercent,
                100 * fallen.Sum(record => rows[births[record.recordId].prefabId!].destroyrate) / battle["totaldestroyHP"].Int
            );
            Assert.Equal(report.Stars, fallen.Sum(record => int.Parse(record.extraData!.Split('|')[1])));
            var loot = records.LastOrDefault(record => record.recordType == RecordType.RES_BOX_DEAD).extraData ?? "0|0|0|0";
            Assert.Equal(string.Join('|', Enumerable.Range(0, 4).Select(i => report[$"stolen_res_{i}"].Text)), loot);

            var raiders = records
                .Where(record => record.recordType == RecordType.GEN_UNIT && record.extraData!.Split('|')[4] == "X")
                .ToDictionary(record => record.recordId, record => record.extraData!.Split('|')[1]);
            var dead = records
                .Where(record => record.recordType == RecordType.ACT_UNIT && record.state == Dead && raiders.ContainsKey(record.recordId))
                .CountBy(record => raiders[record.recordId]);
            Assert.Equal(
                Json.Parse(report.AttackerLosses).Select(unit => (unit["id"].Text, unit.Fallen)).Order(),
                dead.Select(unit => (unit.Key, unit.Value)).Order()
            );

            // Raiders who give up run into the sea before they disappear
            Assert.All(
                records.Where(record => record.recordType == RecordType.BANISH_UNIT),
                gone =>
                    Assert.True(
                        records
                            .Last(record => record.recordType == RecordType.ACT_UNIT && record.recordId == gone.recordId)
                            .objectPosition.X
                            <= BattleRules.FleeX + BattleRules.FleeMargin
                    )
            );

            Assert.Equal(records.Select(record => record.recordTime).Order(), records.Select(record => record.recordTime));
            Assert.Equal((RecordType.RECORD_END, head["recordEndTime"].Float), (records[^1].recordType, records[^1].recordTime));
        }
    }

    /// <summary>One week with a base that nobody defends, and one with a base that is far too strong for its neighbours.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Raids_by_neighbours_obey_the_same_limits_as_those_by_players(bool isFortress)
    {
        var player = server.NewVeteran("Lena", 7);
        var pool = new int[4];
        server.Change(
            player,
            home =>
            {
                if (isFortress)
                    foreach (var building in home.Buildings.Where(one => home.Row(one).ex_type != exType.COM))
                        building.Level = home.Row(building).levelLimit;
                else
                    foreach (var defence in home.Buildings.Where(one => home.Row(one).type == 3).ToArray())
                        home.Buildings.Remove(defence);
                // As if all mines were full
                pool = Loot.OfRaid(
                    [
                        .. home.Buildings.Select(one => new Loot.Holder(
                            home.Row(one),
                            one.Level,
                            home.Row(one).OwnCapacity.At(one.Level - 1)
                        )),
                    ],
                    home.Resources,
                    0,
                    server.Host.Game.Tables.LootOf
                ).Pool;
            }
        );
        var medals = player.User.Medals;
        var shielded = player.Tree.ShieldEnd / 1000;
        var raids = RaidsOfAWeek(player);
        Assert.Equal(3, raids.Length);
        foreach (var report in raids.Reverse())
        {
            Assert.True(report["reg_date"].Double >= Math.Floor(shielded), "Somebody came through a shield");
            Assert.Equal(isFortress, report.Stars == 0);
            if (!isFortress)
                shielded = report["reg_date"].Double + 8 * 3600;
            Assert.InRange(report.DefenderMedals, isFortress ? 0 : -60, isFortress ? 40 : 0);
            for (var i = 0; i < 4; i++)
                Assert.InRange(report[$"stolen_res_{i}"].Int, 0, pool[i]);
            medals += report.DefenderMedals;
        }
        Assert.Equal(medals, player.User.Medals);
        Assert.InRange(player.Tree.ShieldEnd / 1000 - shielded, 0, 1);
    }

    /// <summary>The same raiders with the same luck, before and after the towers and guards are equipped.</summary>
    [Fact]
    public void Equipment_makes_a_base_harder_to_destroy()
    {
        const int Coat = 55;
        const int Rounds = 59;
        const int Vest = 7;
        var player = server.NewVeteran("Lena", 11);
        var other = server.NewPlayer();
        server.Host.Handler.BetweenRequests(players =>
        {
            var home = players.Find(player.Account)!;
            var raider = players.Find(other.Account)!;
            raider.User.CentreLevel = 10;
            raider.User.ArmyRoom = 10;
            (int, int)[] squads = [(MediumTank, 3), (MachineGunner, 7), (Rifleman, 12), (TankHunter, 3), (FlameTrooper, 7)];
            var bare = Fallen();
            foreach (var building in home.Buildings)
            {
                building["eq0"] = Give(home, Coat);
                building["eq1"] = Give(home, Rounds);
            }
            foreach (var soldiers in home.Tree.Units)
                soldiers["equip_idx0"] = Give(home, Vest);
            Assert.InRange(Fallen(), 1, bare * 0.9);

            double Fallen() => Enumerable.Range(0, 20).Sum(luck => Ruins(Raid(raider, home, luck, squads)));
        });
    }

    /// <summary>Gives a player a good piece of equipment, and returns its number.</summary>
    static int Give(Player player, int row)
    {
        var item = Json.NewObject();
        item.ItemId = player.Tree.Equipment.Count + 1;
        item.ItemType = row;
        item.Level = 10;
        item.Grade = 4;
        player.Tree.Equipment.Add(item);
        return item.ItemId;
    }

    [Fact]
    public void The_recording_shows_where_crews_are_repairing()
    {
        const int RepairCrew = 67;
        var player = server.NewVeteran("Lena", 6);
        server.Host.Handler.BetweenRequests(players =>
        {
            var home = players.Find(player.Account)!;
            foreach (var building in home.Buildings)
                building["eq0"] = Give(home, RepairCrew);
            var (_, records) = ReplayFile.Unpack(Land(home, home, 1, (Rifleman, 12)).Pack(Json.NewObject(), 0, 0));
            var repairs = records.Where(record => record.recordType == RecordType.REPAIR_BUILDING).ToLookup(record => record.recordId);
            Assert.NotEmpty(repairs);
            // Each begins, ends, and may begin again
            foreach (var building in repairs)
            {
                Assert.Equal(building.Select((_, i) => i % 2), building.Select(repair => repair.state));
                // The sign doesn't flicker
                Assert.All(
                    building.Chunk(2).Where(pair => pair.Length == 2),
                    pair => Assert.True(pair[1].recordTime - pair[0].recordTime > 0.9)
                );
            }
        });
    }

    /// <summary>The same tanks, grenadiers and gunners land once with riflemen and once with medics.</summary>
    [Fact]
    public void With_medics_more_soldiers_come_home()
    {
        var player = server.NewVeteran("Lena", 4);
        server.Host.Handler.BetweenRequests(players =>
        {
            var raider = players.Find(player.Account)!;
            var host = server.Host.Game.Campaign.Host("1007", raider);
            Assert.True(Home(Medic) > 2 * Home(Rifleman), $"{Home(Medic)} come home with medics, and {Home(Rifleman)} without");

            int Home(int last) =>
                Enumerable
                    .Range(0, 10)
                    .Sum(luck =>
                        Survivors(Raid(raider, host, luck, (LightTank, 1), (Grenadier, 7), (MachineGunner, 4), (last, 7)), squads: 3)
                    );
        });
    }

    /// <summary>A command centre behind three rows of wire, without a single gun.</summary>
    [Theory]
    [InlineData(Rifleman, 8)]
    [InlineData(LightTank, 2)]
    public void Barbed_wire_wears_soldiers_down_and_is_torn_by_tanks(int unit, int count)
    {
        var player = server.NewVeteran("Lena", 6);
        server.Host.Handler.BetweenRequests(players =>
        {
            var home = players.Find(player.Account)!;
            foreach (var building in home.Buildings.Where(one => home.Row(one).ex_type != exType.COM).ToArray())
                home.Buildings.Remove(building);
            Assert.Equal(count, Survivors(Land()));
            for (var row = 0; row < 3; row++)
            for (var z = 1; z < Footprint.Field; z += 3)
            {
                var wire = home.Buildings[0].Copy();
                wire.UniqueId = 5000 + home.Buildings.Count;
                wire.BuildingType = BuildingId.WireAlongZ;
                wire.Level = 1;
                (wire.CellX, wire.CellZ) = (1 + 2 * row, z);
                home.Buildings.Add(wire);
            }
            var wired = Land();
            Assert.Equal(unit == LightTank, Survivors(wired) == count);
            Assert.Equal(unit == LightTank, Ruins(wired, BuildingId.WireAlongZ) > 0);

            Fields Land() => Raid(home, home, 1, (unit, count));
        });
    }

    /// <summary>A command centre and a watchtower behind a row of mines, and how many of the raiders survive.</summary>
    [Fact]
    public void Mines_help_the_guns_and_more_so_at_higher_levels()
    {
        const int Gas = 44;
        const int Shock = 47;
        const int AntiTank = 48;
        var player = server.NewVeteran("Lena", 8);
        server.Host.Handler.BetweenRequests(players =>
        {
            var home = players.Find(player.Account)!;
            foreach (var building in home.Buildings.Where(one => home.Row(one).ex_type != exType.COM).ToArray())
                home.Buildings.Remove(building);
            Build(BuildingId.Watchtower, 9, 14, 24);
            var bare = home.Buildings.Copy();

            var men = Land(Rifleman, 20);
            Assert.InRange(Land(Rifleman, 20, BuildingId.BlastMine, level: 3), 0, men * 0.9);
            Assert.InRange(Land(Rifleman, 20, Gas, level: 3), 0, men * 0.9);
            Assert.InRange(Land(Rifleman, 20, Shock, level: 4), 0, Land(Rifleman, 20, Shock) * 0.95);
            Assert.Equal(men, Land(Rifleman, 20, AntiTank));
            Assert.InRange(Land(LightTank, 4, AntiTank), 0, Land(LightTank, 4) * 0.9);

            double Land(int unit, int count, int? mine = null, int level = 1)
            {
                home.Tree.Buildings = bare.Copy();
                for (var z = 2; mine is { } kind && z < Footprint.Field; z += 4)
                    Build(kind, level, 6, z);
                return Enumerable.Range(0, 20).Sum(luck => Survivors(Raid(home, home, luck, (unit, count))));
            }

            void Build(int kind, int level, int x, int z)
            {
                var building = home.Buildings[0].Copy();
                (building.UniqueId, building.BuildingType, building.Level) = (5000 + home.Buildings.Count, kind, level);
                (building.CellX, building.CellZ) = (x, z);
                home.Buildings.Add(building);
            }
        });
    }

    /// <summary>Riflemen guard a base, and at one post there are medics or jammers, or nobody.</summary>
    [Theory]
    [InlineData(Medic, 6)]
    [InlineData(JammerTruck, 3)]
    public void Medics_and_jammers_at_a_guard_post_help_the_defenders(int unit, int count)
    {
        var player = server.NewVeteran("Lena", 16);
        server.Host.Handler.BetweenRequests(players =>
        {
            var home = players.Find(player.Account)!;
            foreach (var building in home.Buildings.Where(one => home.Row(one).ex_type is exType.DFB or exType.MIN or exType.DFO).ToArray())
                home.Buildings.Remove(building);
            var posts = home.Of(exType.DUB).ToArray();
            foreach (var post in posts)
                (post.GarrisonType, post.GarrisonSize, post.CellX, post.CellZ) = (Rifleman, 8, 8, 24);
            posts[0].GarrisonSize = 0;
            var alone = Home();
            (posts[0].GarrisonType, posts[0].GarrisonSize) = (unit, count);
            Assert.InRange(Home(), 0, 0.9 * alone);

            double Home() => Enumerable.Range(0, 20).Sum(luck => Survivors(Raid(home, home, luck, (Rifleman, 14), (Rifleman, 14))));
        });
    }
}
