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

    public List<Stage> Fight()
    {
        var (army, rows) = (new Army(realm), realm.Rows("SpecPve").OrderBy(row => row.Text("id"), StringComparer.Ordinal).ToList());
        var orders = from row in rows
                     from beach in beaches
                     let level = Math.Max(First, row.Whole("LV"))
                     select new Battles.Order("U", level, army.Gather(level, "mixed", "U"), Field(row), $"{beach}");
        return [.. rows.Zip(battles.Fight([.. orders]).Chunk(beaches.Length), (row, landings) => new Stage(row, Math.Max(First, row.Whole("LV")), landings))];
    }

    /// <summary>Nobody gets there who hasn't won the stage before.</summary>
    static string Field(Row row)
    {
        var (there, before) = ($"field stage {row.Text("campaign")} {row.Text("stage")}", row.Whole("need_clear_stage"));
        return before == 0 ? there : $"server won {before / 1000} {before % 1000}\n{there}";
    }
}
