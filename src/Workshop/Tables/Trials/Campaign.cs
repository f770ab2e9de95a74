namespace Foothold.Workshop.Tables;

/// <summary>Every stage of the campaign, fought with the army of its level from three places of the beach.</summary>
public sealed class Campaign(Realm realm, Battles battles)
{
    /// <summary>The tutorial has led everybody to the second command centre before the first stage.</summary>
    const int First = 2;
    static readonly int[] beaches = [12, 26, 40];

    public sealed record Stage(Row Row, int Level, Battles.Outcome[] Landings)
    {
        public string Name { get; } = $"{Row.Text("campaign")}-{Row.Text("stage")} {Row.Text("desc")}";
        public Battles.Outcome Best { get; } = Landings.OrderByDescending(one => one.Stars).ThenByDescending(one => one.Destroyed).ThenBy(one => one.Lost).First();
        public Battles.Outcome Usual { get; } = Raids.Middle(Landings);
    }

    public static List<Row> Rows(Realm realm) => [.. realm.Rows("SpecPve").OrderBy(row => row.Text("id"), StringComparer.Ordinal)];

    public List<Stage> Fight()
    {
        var (army, rows) = (new Army(realm), Rows(realm));
        var levels = Arrivals(rows);
        var orders = from at in Enumerable.Range(0, rows.Count)
                     from beach in beaches
                     select new Battles.Order("U", levels[at], army.Gather(levels[at], "mixed", "U"), Field(rows[at]), $"{beach}");
        return [.. battles.Fight([.. orders]).Chunk(beaches.Length).Select((landings, at) => new Stage(rows[at], levels[at], landings))];
    }

    /// <summary>The command centre of an ordinary player when he gets to each stage; where two weeks don't lead, that of the stage.</summary>
    int[] Arrivals(List<Row> rows)
    {
        var career = Career.Expected(realm);
        return [.. rows.Select((row, at) => Math.Max(First, at > 0 && at <= career.Arrivals.Count ? career.Arrivals[at - 1] : row.Whole("LV")))];
    }

    /// <summary>Nobody gets there who hasn't won the stage before.</summary>
    static string Field(Row row)
    {
        var (there, before) = ($"field stage {row.Text("campaign")} {row.Text("stage")}", row.Whole("need_clear_stage"));
        return before == 0 ? there : $"server won {before / 1000} {before % 1000}\n{there}";
    }
}
