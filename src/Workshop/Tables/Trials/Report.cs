using System.Globalization;

namespace Foothold.Workshop.Tables;

/// <summary>How the numbers play: the first hour, even raids, armies against defences, two weeks, and the texts that are missing.</summary>
public sealed class Report(Realm realm, TextWriter to, Func<int, Random> diceOf)
{
    const int Tries = 6;
    static readonly int[] levels = [2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 14, 16, 18, 20];

    readonly Raids raids = new(realm, diceOf);
    readonly List<(string What, bool Holds)> verdict = [];

    /// <summary>Whether everything is as it should be.</summary>
    public bool Write()
    {
        foreach (var nation in (string[])["U", "G"])
        {
            var hour = new FirstHour(realm, nation);
            Say($"FIRST HOUR, nation {nation}: gold/iron/gas/titanium at every step that spends");
            foreach (var line in hour.Steps.Concat(hour.Faults)) Say($"{line}");
            Say($"");
            verdict.Add(($"{nation}: the first hour can be paid without waiting", hour.Faults.Count == 0));
        }
        var even = WriteRaids();
        WriteArmies();
        foreach (var nation in (string[])["U", "G"]) WriteCareer(nation, even);
        Say($"TEXTS that are still shown in English");
        Say($"  {string.Join(", ", realm.Book.Texts.Missing().Select(language => $"{language.Language} {language.Missing}"))}\n");
        Say($"VERDICT");
        foreach (var (what, holds) in verdict) Say($"  {(holds ? "yes" : "NO"),-5} {what}");
        return verdict.TrueForAll(line => line.Holds);
    }

    void Say(FormattableString line) => to.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    Dictionary<int, double> WriteRaids()
    {
        Say($"EVEN RAIDS (army of a level against a base of the same level)");
        Say($"  level   U: destroyed seconds lost stars   G: destroyed seconds lost stars   buildings units");
        var (even, seconds) = (new Dictionary<int, double>(), new List<double>());
        foreach (var level in levels)
        {
            var (first, second) = (raids.Mean(level, "mixed", "U", null, Tries), raids.Mean(level, "mixed", "G", null, Tries));
            even[level] = first.Destroyed;
            seconds.Add(first.Seconds);
            Say($"  {level,5}      {Show(first)}        {Show(second)}         {raids.Buildings(level),3}   {raids.Soldiers(level),3}");
        }
        Say($"");
        var mean = even.Where(level => level.Key > 2).Average(level => level.Value);
        verdict.Add(($"even raids destroy half of the base or a little more (mean from level 3 on: {Percent(mean)} %)", mean is >= 0.5 and <= 0.6));
        verdict.Add(("raids last 90 to 180 s", seconds.TrueForAll(time => time is >= 90 and <= 180)));
        return even;
    }

    static string Show((double Destroyed, double Seconds, double Lost, double Stars) raid) =>
        string.Create(CultureInfo.InvariantCulture, $"{100 * raid.Destroyed,3:0} %    {raid.Seconds,4:0}  {100 * raid.Lost,3:0} %   {raid.Stars:0.0}");

    static string Percent(double share) => (100 * share).ToString("0", CultureInfo.InvariantCulture);

    void WriteArmies()
    {
        Say($"ARMY AGAINST DEFENCE (share destroyed; the base has the towers that suit)");
        Say($"  level  army       against men  against tanks  mixed");
        foreach (var level in (int[])[6, 10, 15])
            foreach (var plan in Army.Plans.Keys)
            {
                double Share(Target? against) => 100 * raids.Mean(level, plan, "U", against, 4).Destroyed;
                Say($"  {level,5}  {plan,-10}   {Share(Target.Men),3:0} %        {Share(Target.Tanks),3:0} %          {Share(null),3:0} %");
            }
        Say($"");
    }

    void WriteCareer(string nation, Dictionary<int, double> even)
    {
        var career = new Career(realm, nation, even, diceOf(7));
        Say($"TWO WEEKS, nation {nation}: six sessions a day, eight minutes each; the first one is the first hour above");
        Say($"  day.session  centre orders busy  stores gold iron gas titanium %  gems  army  new");
        foreach (var one in career.Sessions)
        {
            var (full, more) = (string.Join(' ', one.Full.Select(share => Percent(share).PadLeft(4))), one.News.Count > 6 ? $" and {one.News.Count - 6} more" : "");
            var news = string.Join(", ", one.News.Take(6)) + more;
            Say($"  {one.Day,6}.{one.Number}     {one.Centre,3}    {one.Orders,3}     {one.Builders}           {full}       {one.Gems,4}  {one.Rank,4:0.0}  {news}");
        }
        Say($"  longest run of sessions without an order that could be paid: {career.Idle}; crates of parts bought with gold: {career.Crates}\n");
        var end = career.Sessions[^1];
        verdict.Add(($"{nation}: something new in every session of the first week", career.Sessions.TrueForAll(one => one.Day > 7 || one.News.Count > 0)));
        verdict.Add(($"{nation}: never more than two sessions in a row without an order that can be paid", career.Idle <= 2));
        var rank = end.Rank.ToString("0.0", CultureInfo.InvariantCulture);
        verdict.Add(($"{nation}: the army keeps up with the command centre (rank {rank} at level {end.Centre})", end.Rank >= end.Centre - 2));
    }
}
