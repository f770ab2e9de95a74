using Foothold.Client;
using Foothold.GameServer;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>
/// The server fights the raids on absent players without the game. A weapon that changes in one of them has to change in the other.
/// </summary>
public sealed class DuelTests
{
    const int AntiTankGun = 29;
    const int GunLevel = 5;
    const int Soldiers = 12;

    [Fact]
    public void As_many_soldiers_fall_on_the_server_as_in_the_game()
    {
        using var range = new FiringRange();
        using var server = new TestServer();
        var player = server.NewVeteran("Lena", 8);
        Assert.All(
            [(Watchtower, Rifleman, 4), (MachineGunNest, Grenadier, 6), (AntiTankGun, Rifleman, 4), (MortarPit, Grenadier, 6)],
            duel =>
            {
                var (gun, unit, level) = duel;
                var inGame = Enumerable.Range(1, 3).Average(dice => FallenInGame(range, dice, gun, unit, level));
                var onServer = 0.0;
                server.Change(
                    player,
                    home => onServer = Enumerable.Range(1, 10).Average(dice => FallenOnServer(server, home, dice, gun, unit, level))
                );
                Assert.InRange(onServer, inGame - 3, inGame + 3);
            }
        );
    }

    static int FallenInGame(FiringRange range, int dice, int gun, int unit, int level)
    {
        range.World.NextSeed = dice;
        range.Load($"{gun} {GunLevel} 26 26");
        for (var i = 0; i < Soldiers; i++)
        {
            range.Send(unit, level, -6, 25 + i % 3);
            range.Play(BattleRules.JumpSeconds);
        }
        var tower = FiringRange.Find(gun);
        range.Until(() => tower.hp <= 0 || UnitBattle.unitList.Count == 0, "an end", BattleRules.MaxSeconds);
        return Soldiers - UnitBattle.unitList.Count;
    }

    static int FallenOnServer(TestServer server, Player home, int dice, int gun, int unit, int level)
    {
        home.Tech(unit)!.TechLevel = level;
        for (var slot = 0; slot < ShipTable.dockCount; slot++)
            home.Tree.Berths[$"slot{slot}"] = -1;
        var tower = home.Buildings[0].Copy();
        (tower.BuildingType, tower.Level, tower.CellX, tower.CellZ) = (gun, GunLevel, 26, 26);
        home.Tree.Buildings = Json.NewArray();
        home.Buildings.Add(tower);
        var squad = Json.NewObject();
        squad["id"] = unit;
        squad.Sent = Soldiers;
        var squads = Json.NewArray();
        squads.Add(squad);
        var fight = new Fight(server.Host.Game.Tables, home, home, squads, new(dice));
        fight.Play();
        return Soldiers - Json.Parse(fight.Report().Text("live_unit_json_v2")).Sum(one => one.Survivors);
    }
}
