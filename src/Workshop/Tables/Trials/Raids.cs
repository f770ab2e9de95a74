namespace Foothold.Workshop.Tables;

/// <summary>Raids between players of the same level, the mean of several bases.</summary>
public sealed class Raids(Realm realm, Func<int, Random> diceOf)
{
    readonly Army army = new(realm);
    readonly Base bases = new(realm);

    public (double Destroyed, double Seconds, double Lost, double Stars) Mean(int level, string plan, string nation, Target? against, int tries)
    {
        var squads = army.Gather(level, plan, nation);
        var fights = Enumerable.Range(0, tries).AsParallel().AsOrdered()
            .Select(turn => Fight.Play(realm, squads, bases.Build(level, nation == "U" ? "G" : "U", against, turn), level, diceOf(turn))).ToArray();
        return (fights.Average(fight => fight.Destroyed), fights.Average(fight => fight.Seconds), fights.Average(fight => fight.Lost), fights.Average(fight => fight.Stars));
    }

    public int Buildings(int level) => bases.Build(level, "U", null, 0).Count;
    public int Soldiers(int level) => army.Gather(level, "mixed", "U").Sum(squad => squad.Count);
}
