using System.Numerics;
using Foothold.Client;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>
/// Plays a battle with every kind of unit and then its replay, and compares what players see of each unit: its place, whether
/// it walks, the directions of its body and turret, and the pictures of its shots.
/// </summary>
public sealed class ReplayLookTests
{
    const float Interval = 0.1f;
    const int Moments = 250;

    /// <summary>Units turn and stop a moment earlier or later in a replay, so a few of these moments may differ.</summary>
    const double MaxDifferent = 0.2;

    const float MaxDistance = 0.5f;

    readonly record struct Look(Vector3 Position, bool Walks, int Body, int Turret);

    /// <summary>What was seen of a battle or of its replay.</summary>
    sealed class Story
    {
        readonly Dictionary<(int Unit, int Moment), Look> looks = [];

        /// <summary>The pictures of firing units: kind, body and turret.</summary>
        public readonly SortedSet<(int, int, int)> Shots = [];

        public void Add(int id, UnitBattle unit)
        {
            if (unit.isDead)
                return;
            looks.TryAdd(
                (id, (int)(qz_demomanager.timeStack / Interval)),
                new(unit.Object.Position, unit.curState == UnitBattle.State.Moving, unit.bodySprite.Heading, unit.headSprite?.Heading ?? 0)
            );
            if (unit.curState == UnitBattle.State.Attacking)
                Shots.Add(
                    (
                        unit.specId,
                        Array.IndexOf(unit.unitSprites, unit.bodySprite.Picture),
                        Array.IndexOf(unit.headSteps, unit.headSprite?.Picture)
                    )
                );
        }

        /// <summary>Names each unit that looks different in the other story.</summary>
        public IEnumerable<string> Differences(Story other)
        {
            foreach (var unit in looks.GroupBy(one => one.Key.Unit))
            {
                var pairs = unit.Where(one => other.looks.ContainsKey(one.Key)).Select(one => (one.Value, other.looks[one.Key])).ToList();
                double Part(Func<Look, Look, bool> differs) => pairs.Average(pair => differs(pair.Item1, pair.Item2) ? 1 : 0);
                if (Part((a, b) => a.Walks != b.Walks) > MaxDifferent)
                    yield return $"{unit.Key} walks";
                if (Part((a, b) => IsTurned(a.Body, b.Body)) > MaxDifferent)
                    yield return $"{unit.Key} faces another way";
                if (Part((a, b) => IsTurned(a.Turret, b.Turret)) > MaxDifferent)
                    yield return $"{unit.Key} aims another way";
                if (pairs.Max(pair => Vector3.Distance(pair.Item1.Position, pair.Item2.Position)) is > MaxDistance and var distance)
                    yield return $"{unit.Key} is {distance} cells away";
            }
        }

        static bool IsTurned(int a, int b) => (a - b + 1 & 15) > 2;
    }

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Units_look_the_same_in_the_replay(string nation)
    {
        using var range = new FiringRange(
            $"{GoldVault} 5 34 22, {GoldVault} 5 40 8, {GoldVault} 5 40 30, {Watchtower} 1 24 14, {Watchtower} 2 24 34, "
                + $"{GuardPost} 1 20 20 0 6, {GuardPost} 1 20 30 10 2, {GuardPost} 1 26 26 4 4",
            nation
        );
        foreach (var (i, kind) in SpecUnit.GetAllSpecs().Where(row => row.nation == nation).Index())
            range.Send(kind.id, 5, 2 + i % 3 * 2, 4 + 2 * i);
        var battle = new Story();
        range.Until(
            () =>
            {
                foreach (var unit in UnitBattle.Fighters)
                    battle.Add(unit.recordId, unit);
                return qz_demomanager.timeStack >= Moments * Interval;
            },
            "the end"
        );
        range.Replay(range.SaveRecording());
        var replay = new Story();
        range.Until(
            () =>
            {
                foreach (var (id, thing) in qz_demomanager.replayObject)
                    if (thing.OrNull()?.Get<UnitBattle>() is { } unit)
                        replay.Add(id, unit);
                return FiringRange.IsReplayOver;
            },
            "the end"
        );
        Assert.Empty(battle.Differences(replay));
        Assert.Equal(battle.Shots, replay.Shots);
    }
}
