using Foothold.Client;
using Foothold.GameServer;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>
/// The server fights raids on absent players without the game. Here both fight the same battles: what players learn about towers,
/// guards and mines has to be true when they are raided, too.
/// </summary>
public sealed class DuelTests
{
    /// <summary>How far the results may be apart.</summary>
    const double Tolerance = 0.15;

    const int MaxLevel = 10;
    const int GasMask = 3;
    const int PaddedVest = 7;
    const int SharpRounds = 11;

    const int SharpshooterTower = 26;
    const int AntiTankGun = 29;
    const int QuickGun = 30;
    const int RocketBattery = 33;
    const int DugTank = 35;
    const int DugHunter = 36;
    const int FortGun = 37;
    const int FortFlak = 38;
    const int CoastGun = 39;
    const int TwinCoastGun = 40;
    const int GrenadeTrench = 42;
    const int GasMine = 44;
    const int ShockMine = 47;
    const int TankMine = 48;

    /// <param name="Base">The buildings, in the format of the firing range.</param>
    /// <param name="Worn">A piece of equipment that the attackers wear.</param>
    /// <param name="Helper">The unit of a second squad.</param>
    sealed record Duel(string Base, int Unit, int Level, int Count, int? Worn = null, int Helper = 0, int Helpers = 0);

    /// <param name="Lost">The fraction of their health that the attackers lost.</param>
    /// <param name="Left">The fraction of its health that the base kept.</param>
    readonly record struct Result(double Lost, double Left);

    static string Tower(int row, int level = 5) => $"{row} {level} 26 26";

    /// <summary>A post in front of something to destroy.</summary>
    static string Guards(int unit, int count) => $"{CommandCentre} 5 40 26, {GuardPost} 3 26 26 {unit} {count}";

    /// <summary>A row of mines or wire, and a building behind it.</summary>
    static string Row(int row, int level, string behind = "16 5 40 26") =>
        string.Join(", ", Enumerable.Range(0, 6).Select(i => $"{row} {level} 18 {18 + 3 * i}").Prepend(behind));

    // Close fights are left out: chance decides them, so comparing their results would take many more battles
    static readonly Duel[] duels =
    [
        new(Tower(Watchtower), Rifleman, 4, 12),
        new(Tower(SharpshooterTower), Rifleman, 4, 12),
        new(Tower(MachineGunNest), Grenadier, 6, 12),
        new(Tower(FlameBunker), Rifleman, 8, 14),
        new(Tower(AntiTankGun), MediumTank, 4, 4),
        new(Tower(QuickGun), Rifleman, 6, 14),
        new(Tower(MortarPit), Grenadier, 8, 12),
        new(Tower(Howitzer), Rifleman, 8, 14),
        new(Tower(RocketBattery), LightTank, 12, 12),
        new(Tower(DugTank, 4), MediumTank, 6, 6),
        new(Tower(DugHunter, 4), MediumTank, 6, 4),
        new(Tower(FortGun, 3), MediumTank, 8, 3),
        new(Tower(FortFlak, 3), MediumTank, 8, 5),
        new(Tower(CoastGun, 4), MediumTank, 6, 2),
        new(Tower(TwinCoastGun, 4), MachineGunner, 10, 9),
        new(Tower(RifleTrench), Rifleman, 4, 12),
        new(Tower(GrenadeTrench), Rifleman, 7, 20),
        new(Tower(RifleTrench), LightTank, 4, 5),
        new(Tower(GrenadeTrench), LightTank, 7, 5),
        // Attackers with other weapons, equipment and help
        new(Tower(Watchtower), FlameTrooper, 2, 8),
        new(Tower(DugTank, 4), RocketSoldier, 3, 10),
        new(Tower(Watchtower), Rifleman, 4, 12, Worn: PaddedVest),
        new(Tower(Watchtower), Rifleman, 4, 12, Worn: SharpRounds),
        new(Tower(Watchtower), Rifleman, 4, 12, Helper: Medic, Helpers: 5),
        new(Tower(MachineGunNest), JammerTruck, 1, 3, Helper: Rifleman, Helpers: 14),
        new(Tower(MachineGunNest), Rifleman, 4, 12, Helper: JammerTruck, Helpers: 2),
        new(Guards(Rifleman, 8), Rifleman, 4, 12),
        new(Guards(MachineGunner, 6), Grenadier, 9, 12),
        new(Guards(FlameTrooper, 3), Rifleman, 11, 18),
        new(Guards(LightTank, 2), Rifleman, 7, 12),
        new(Row(BlastMine, 2), Rifleman, 10, 20),
        new(Row(BlastMine, 2), Rifleman, 4, 12, Worn: PaddedVest),
        new(Row(BlastMine, 2), Sapper, 1, 8),
        new(Row(GasMine, 2), Rifleman, 10, 12),
        new(Row(GasMine, 2), Rifleman, 10, 12, Worn: GasMask),
        new(Row(ShockMine, 2, Tower(Watchtower)), Rifleman, 6, 14),
        new(Row(TankMine, 1), Rifleman, 4, 12),
        new(Row(TankMine, 1), MediumTank, 8, 2),
        new(Row(TankMine, 1), MineRoller, 1, 3),
        new(Row(WireAlongZ, 1, Tower(Watchtower)), Rifleman, 4, 12),
        new(Row(WireAlongZ, 1, Tower(Watchtower)), LightTank, 4, 3),
    ];

    [Fact]
    public void The_server_fights_as_the_game_does()
    {
        using var range = new FiringRange();
        using var server = new TestServer();
        var home = server.NewVeteran("Lena", 20);
        var raider = server.NewVeteran("Max", 20);
        server.Host.Handler.BetweenRequests(players =>
            Assert.All(
                duels,
                duel =>
                {
                    var inGame = Average(2, dice => InGame(range, dice, duel));
                    var onServer = Average(
                        10,
                        dice => OnServer(server.Host.Game.Tables, players.Find(raider.Account)!, players.Find(home.Account)!, dice, duel)
                    );
                    Assert.InRange(onServer.Lost, inGame.Lost - Tolerance, inGame.Lost + Tolerance);
                    Assert.InRange(onServer.Left, inGame.Left - Tolerance, inGame.Left + Tolerance);
                }
            )
        );
    }

    static Result Average(int count, Func<int, Result> fight)
    {
        var results = Enumerable.Range(1, count).Select(fight).ToArray();
        return new(results.Average(result => result.Lost), results.Average(result => result.Left));
    }

    static Result InGame(FiringRange range, int dice, Duel duel)
    {
        range.World.NextSeed = dice;
        range.Load(duel.Base);
        var targets = Building.bldList.ToArray();
        var worn = new VillageUnitStats.UnitEquipStat();
        if (duel.Worn is { } piece)
            foreach (var status in Enum.GetValues<SpecEquipParts.Status>())
                worn[status] = SpecEquipParts.GetSpecWithId(piece).ValueOf(status, MaxLevel);
        var units = new List<UnitBattle>();
        Land(duel.Unit, duel.Level, duel.Count, 24 + dice);
        Land(duel.Helper, 1, duel.Helpers, 22);
        for (
            var second = 0;
            second < BattleRules.MaxSeconds && UnitBattle.unitList.Count > 0 && Array.Exists(targets, one => one.hp > 0);
            second++
        )
            range.Play(1);
        return new(
            1 - units.Average(unit => unit.isDead ? 0 : unit.hp / unit.maxHp),
            targets.Average(building => Math.Max(0, building.hp / building.maxHp))
        );

        void Land(int unit, int level, int count, float z)
        {
            for (var i = 0; i < count; i++)
            {
                units.Add(
                    range.Send(
                        new()
                        {
                            unitSpecId = unit,
                            lv = level,
                            equipStat = worn,
                        },
                        -6,
                        z + i % 3
                    )
                );
                range.Play(BattleRules.JumpSeconds);
            }
        }
    }

    static Result OnServer(GameTables tables, Player raider, Player home, int dice, Duel duel)
    {
        home.Tree.Buildings = FiringRange.Base(duel.Base).Buildings;
        foreach (var unit in home.Tree.Units)
            unit.TechLevel = 1;
        for (var slot = 0; slot < ShipTable.dockCount; slot++)
            raider.Tree.Berths[$"slot{slot}"] = -1;
        raider.Tree.Equipment = Json.NewArray();
        var squads = Json.NewArray();
        Send(duel.Unit, duel.Level, duel.Count);
        Send(duel.Helper, 1, duel.Helpers);
        if (duel.Worn is { } piece)
        {
            var item = Json.NewObject();
            (item.ItemId, item.ItemType, item.Level) = (1, piece, MaxLevel);
            raider.Tree.Equipment.Add(item);
        }
        raider.Tech(duel.Unit)!["equip_idx0"] = duel.Worn is null ? -1 : 1;
        var fight = new Fight(tables, raider, home, squads, new(dice));
        fight.Play();
        return new(
            1 - fight.Raiders.Average(fighter => Math.Max(0, fighter.Health / fighter.MaxHealth)),
            fight.Buildings.Where(building => building.Row.atk_bld == 1).Average(building => building.Health / building.MaxHealth)
        );

        void Send(int unit, int level, int count)
        {
            if (count == 0)
                return;
            raider.Tech(unit)!.TechLevel = level;
            var squad = Json.NewObject();
            squad["id"] = unit;
            squad.Sent = count;
            squads.Add(squad);
        }
    }
}
