using Foothold.Client;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>Two games in one process: neither of them is affected by the other.</summary>
public sealed class SideBySideTests
{
    [Fact]
    public async Task Two_games_in_one_process_do_not_affect_each_other()
    {
        using var meeting = new Barrier(2);
        Assert.Equal([("U", 1, 1), ("G", 3, 3)], await Task.WhenAll(Play("U", 1, meeting), Play("G", 3, meeting)));
    }

    /// <summary>Plays a battle and counts what is in it while the other game is in the middle of a battle, too.</summary>
    static Task<(string Nation, int Buildings, int Soldiers)> Play(string nation, int buildings, Barrier meeting) =>
        Task.Factory.StartNew(
            () =>
            {
                using var range = new FiringRange(
                    string.Join(',', Enumerable.Range(0, buildings).Select(i => $"{GoldMine} 1 {20 + 5 * i} 20")),
                    nation
                );
                for (var i = 0; i < buildings; i++)
                    range.Send(Rifleman, 1, 5, 5 + i);
                meeting.SignalAndWait();
                range.Play(1);
                return (UserData.instance!.MyNation(), Building.bldList.Count, UnitBattle.unitList.Count);
            },
            TaskCreationOptions.LongRunning
        );
}
