using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>Saves a short battle and replays it: the same buildings fall in the same order, and the result is the same.</summary>
public sealed class ReplayTests : IDisposable
{
    readonly FiringRange range = new($"{GoldMine} 1 18 20, {GoldMine} 2 18 26, {Watchtower} 1 24 22, {Watchtower} 2 30 30");
    readonly List<string> faults = [];

    public ReplayTests() => range.Logged += Note;

    void Note(LogLevel level, string line)
    {
        if (level == LogLevel.Error)
            faults.Add(line);
    }

    public void Dispose() => range.Dispose();

    /// <summary>Describes what players see of a building: its place and its remaining health.</summary>
    static string Describe(Building building) =>
        $"{building.specId} at {building.Object.Position.X:0} {building.Object.Position.Z:0}: {(building.hasDestroyed ? 0 : building.hpPercentage):0.00}";

    IEnumerable<Building> Base => range.World.All<Building>().Where(building => building.specBldInfo is { atk_bld: 1 });

    /// <summary>Continues until the condition is true. Returns the buildings that have fallen.</summary>
    List<string> Watch(Func<bool> isOver, double seconds)
    {
        var fallen = new List<string>();
        range.Until(
            () =>
            {
                foreach (var building in Base)
                    if (building.hasDestroyed && Describe(building) is var one && !fallen.Contains(one))
                        fallen.Add(one);
                return isOver();
            },
            "the end",
            seconds
        );
        return fallen;
    }

    /// <summary>Shows a replay at its highest speed.</summary>
    void Show(string name, Json? report = null)
    {
        range.Replay(name, report);
        qz_demomanager.instance!.DemoUI.ToggleReplaySpeed();
        qz_demomanager.instance.DemoUI.ToggleReplaySpeed();
    }

    (List<string> Fallen, List<string> Left, List<Vector3> Alive, string Name) Fight()
    {
        qz_battleresource.currentStageResource!.targetTotalHp = Base.Sum(building => building.specBldInfo!.destroyrate);
        for (var i = 0; i < 6; i++)
            range.Send(i % 2 == 0 ? Rifleman : Medic, 5, 2, 18 + 2 * i);
        range.Send(LightTank, 6, 2, 24);
        // After the last building, the game would return to the village by itself
        var fallen = Watch(() => Base.Count(building => building.hasDestroyed) == 3, 100);
        var left = Base.Select(Describe).Order().ToList();
        var alive = Places();
        return (fallen, left, alive, range.SaveRecording());
    }

    List<Vector3> Places() =>
        [.. range.World.All<UnitBattle>().Where(unit => unit is { isDead: false, IsLive: true }).Select(unit => unit.Object.Position)];

    [Fact]
    public void A_replay_shows_the_battle_as_it_was()
    {
        var (fallen, left, alive, name) = Fight();
        var gold = UserData.instance!.MyResource()[0];
        // There was only room for some of the loot
        Show(name, Json.Parse("""{"stolen_res_0": 7}"""));
        Assert.Equal(fallen, Watch(() => FiringRange.IsReplayOver, 100));
        Assert.Equal(left, Base.Select(Describe).Order());
        Assert.Equal("+7", qz_demomanager.replayendpopup!.Require<qz_replayendpopup>().attacker_gold_left.Text);
        var puppets = Places();
        Assert.Equal(alive.Count, puppets.Count);
        Assert.All(
            alive,
            position =>
                Assert.True(
                    puppets.Min(puppet => Vector3.Distance(position, puppet)) < 1,
                    $"Nobody stands at {position}, but at {string.Join(", ", puppets)}"
                )
        );
        Assert.Equal(gold, UserData.instance.MyResource()[0]);

        qz_demomanager.OutDemo();
        range.Until(() => VillageMain.isReadyToPlay, "home");
        Assert.False(qz_demomanager.IsPlayback);
        Assert.Empty(qz_demomanager.recordList);
        Assert.Equal([], faults);
    }

    [Fact]
    public void A_paused_replay_goes_on_when_the_player_changes_its_speed()
    {
        var player = qz_demomanager.instance!.DemoUI;
        player.TogglePause();
        player.ToggleReplaySpeed();
        Assert.Equal(2, range.World.Clock.Scale);
        // The other button still offers to continue, so that is what it does
        player.TogglePause();
        Assert.Equal(2, range.World.Clock.Scale);
    }

    [Fact]
    public void Older_versions_of_the_game_can_show_how_vehicles_come_down()
    {
        const int AirborneCar = 22;
        var plane = new SceneObject("Landing", UnitBattle.unitContainner).Add<UnitCreate>();
        var squad = new VillageUnitStats.UnitHolder { unitSpecId = AirborneCar, count = 1 };
        plane.Run(plane.DropUnits(squad, new(6, 0, 24), null!));
        range.Play(3);
        qz_demomanager.OpenReplayFileData(range.SaveRecording());
        var carrier = Assert.Single(qz_demomanager.recordList, record => record.recordType == RecordType.EFFECT);
        Assert.Equal("Parachute_new", carrier.prefabId);
    }

    static void Go(IEnumerable<UnitBattle> squad, float x, float z)
    {
        foreach (var one in squad)
            one.SetFlareTarget(null, new(x, 0, z), 30);
    }

    /// <summary>
    /// Units that a crowd held up in the battle must not be held up again in the replay: they would be late from then on.
    /// </summary>
    [Fact]
    public void Units_in_a_crowd_do_not_fall_behind_in_the_replay()
    {
        var crowd = Enumerable
            .Range(0, 40)
            .Select(i => range.Send(i % 4 == 0 ? LightTank : Rifleman, 5, 2 + i % 4, (i < 20 ? 8 : 34) + i / 4 % 5))
            .ToList();
        // Two columns meet, and go on together
        Go(crowd.Take(20), 8, 38);
        Go(crowd.Skip(20), 8, 8);
        range.Play(15);
        Go(crowd, 4, 23);
        range.Play(7);
        Go(crowd, 36, 42);
        range.Play(7);
        var places = crowd.Where(one => !one.isDead).ToDictionary(one => one.recordId, one => one.Object.Position);
        Show(range.SaveRecording());
        range.Until(() => FiringRange.IsReplayOver, "the end");
        Assert.All(places, one => Assert.InRange(Vector3.Distance(one.Value, qz_demomanager.replayObject[one.Key].Position), 0, 0.5f));
    }

    [Fact]
    public void Healed_units_look_healed_in_the_replay()
    {
        var unit = range.Send(Rifleman, 5, 2, 18);
        unit.AddDamage(unit.maxHp / 2);
        range.Play(1);
        unit.Heal(unit.maxHp);
        range.Play(1);
        range.Replay(range.SaveRecording());
        range.Until(() => FiringRange.IsReplayOver, "the end");
        Assert.Equal(1, qz_demomanager.replayObject[unit.recordId].Require<UnitBattle>().hpPercentage);
    }

    [Fact]
    public void While_ships_fight_alone_the_replay_shows_their_targets()
    {
        var target = new Vector3(45, 0, 45);
        var skill = SpecSkill.GetIdWithUniqueIdInfo("GFS")!;
        var ship = new SceneObject("Ship") { Position = new(-20, 0, 20) }.Add<ShipBattle>();
        ShipBattle.ResetSkill();
        ship.SetShipWithSkillId(skill.id);
        Assert.True(ship.Cast(skill, target));
        range.Play(5);
        range.Replay(range.SaveRecording());
        Assert.False(IsVisible());
        range.Until(() => FiringRange.IsReplayOver, "the end");
        Assert.True(IsVisible());

        bool IsVisible()
        {
            var at = VillageCamera.instance!.villViewCamera.ToScreen(target);
            return at == Vector2.Clamp(at, Vector2.Zero, range.World.ScreenSize);
        }
    }

    /// <summary>Older versions of the server didn't record where a walking unit was, but where it went next.</summary>
    /// <param name="arrives">Whether the unit stops before the battle ends.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Units_recorded_by_an_older_server_walk_from_corner_to_corner(bool arrives)
    {
        const float speed = 2;
        const int number = 900;
        Vector3[] corners = [new(2, 0, 10), new(10, 0, 10), new(10, 0, 16)];
        qz_demomanager.AddRecord(
            new()
            {
                recordType = RecordType.GEN_UNIT,
                recordId = number,
                prefabId = SpecUnit.GetSpecWithId(Rifleman).prefabId,
                objectPosition = corners[0],
                extraData = new UnitBirth(1, Rifleman, 1, 1, false, speed).ToString(),
            }
        );
        for (var i = 1; i < corners.Length; i++)
        {
            Record(UnitDeed.Moving, corners[i]);
            range.Play(Vector3.Distance(corners[i - 1], corners[i]) / speed);
        }
        if (arrives)
            Record(UnitDeed.Idle, corners[^1]);
        range.Play(1);
        range.Replay(range.SaveRecording());
        var way = new List<Vector3>();
        range.Until(
            () =>
            {
                if (qz_demomanager.replayObject.TryGetValue(number, out var unit))
                    way.Add(unit.Position);
                return FiringRange.IsReplayOver;
            },
            "the end"
        );
        Assert.All(corners, corner => Assert.InRange(way.Min(place => Vector3.Distance(place, corner)), 0, 0.2f));
        Assert.All(
            way.Zip(way.Skip(1)),
            step => Assert.InRange(Vector3.Distance(step.First, step.Second), 0, 1.5f * speed * (float)Clock.Step)
        );

        void Record(UnitDeed deed, Vector3 position) =>
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.ACT_UNIT,
                    recordId = number,
                    state = (int)deed,
                    objectPosition = position,
                    health = 1,
                }
            );
    }
}
