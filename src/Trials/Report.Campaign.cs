namespace Foothold.Trials;

public sealed partial class Report
{
    void WriteCampaign(string[] only)
    {
        var rows = Campaign.Rows(balance);
        if (Array.Find(only, word => !rows.Exists(row => Campaign.IsAmong(row, [word]))) is { } unknown)
            throw new InvalidDataException($"The campaign has no {unknown}.");
        var last = rows.FindLastIndex(row => Campaign.IsAmong(row, only));
        var players = Simulate([("U", 1), ("G", 1), ("U", 2), ("G", 2)], MaxDays, player => player.Arrivals.Count > last);
        var stages = new Campaign(balance, battles, players).Fight(only);
        // One digit per battle
        static string ByPlace(Campaign.Stage stage, bool lead, bool areBeginners = false) =>
            string.Join(' ', stage.Places(lead, areBeginners).Select(all => string.Concat(all.Select(battle => battle.Stars))));
        var width = stages.Max(stage => ByPlace(stage, lead: false).Length);
        var watch = "watch".PadRight(width);
        var lead = "lead".PadRight(width);
        Write(
            $"""
            CAMPAIGN: the stars of those who land at one end, in the middle and at the other end of each beach and watch, and of those who
            lead, with the army that four ordinary players have when they get there. The other columns are the median of those who watch.
            Beginners have the army from the tutorial. The column "full" in content/tables/SpecPve.txt sets how strong a stage is
              stage                    centre        {watch}   {lead}   base destroyed   seconds   army lost   beginners: watch, lead
            """
        );
        foreach (var one in stages)
        {
            var usual = Battles.Median(one.Watched);
            Write(
                $"  {one.Name, -24} {string.Join(' ', one.Levels), -11}   {ByPlace(one, lead: false).PadRight(width)}   {ByPlace(one, lead: true).PadRight(width)}   {Percent(usual.Destroyed), 12} %   {usual.Seconds, 7:0}   {Percent(usual.Lost), 7} %   {ByPlace(one, lead: false, areBeginners: true)}   {ByPlace(one, lead: true, areBeginners: true)}"
            );
        }
        Write($"");
        void Ask(string what, Func<Campaign.Stage, bool> isFault) => Judge(what, stages, isFault, stage => stage.Name);
        bool IsFirst(Campaign.Stage stage, int from, int to) =>
            stage.Row.Whole("campaign") == 1 && stage.Row.Whole("stage") >= from && stage.Row.Whole("stage") <= to;
        // The median over all landings, so that a single lucky one counts for little
        static int TypicalStars(Battles.Outcome[] all) => Battles.Median(all).Stars;
        Ask("simply landing wins the first four stages", stage => IsFirst(stage, 1, 4) && stage.Beginners.Any(one => one.Stars == 0));
        Ask(
            "from the fifth stage on at least one landing in twelve misses the third star",
            stage => !IsFirst(stage, 1, 4) && Battles.ShareWithAllStars(stage.Watched) > 11 / 12.0
        );
        Ask(
            "from the tenth on beginners win nothing, wherever they land and however they lead",
            stage =>
                IsFirst(stage, 10, 15)
                && stage
                    .Places(lead: false, areBeginners: true)
                    .Concat(stage.Places(lead: true, areBeginners: true))
                    .Any(all => TypicalStars(all) > 0)
        );
        // With this few battles, a quarter of a star is only luck
        bool IsHarderThanNext(Campaign.Stage stage) =>
            stages.Find(next => next.Row.Text("need_clear_stage") == stage.Row.Text("id")) is { } next
            && stage.Fought.Average(one => one.Outcome.Stars) < next.Fought.Average(one => one.Outcome.Stars) - 0.25;
        Ask(
            "the first stage that takes some thought isn't harder than the one after it",
            stage => IsFirst(stage, 5, 5) && IsHarderThanNext(stage)
        );
        foreach (var nation in nations)
            Ask(
                $"{nation}: every stage can be won with the army available by then, if it gets orders",
                stage => TypicalStars(stage.LedBy(nation)) == 0
            );
        // The first stage is fought in the tutorial, which awards its stars
        Ask(
            "every stage after the first can be won with three stars: one of four battles brings them, or more",
            stage => !IsFirst(stage, 1, 1) && Battles.ShareWithAllStars(stage.Watched.Concat(stage.Led)) < 0.25
        );
        Ask(
            "after the first campaign, no stage is won without losses",
            stage => stage.Row.Whole("campaign") > 1 && Battles.Median(stage.Watched).Lost < 0.05
        );
        Ask(
            "no stage is won in less than half a minute",
            stage => stage.Watched.Concat(stage.Led).Any(one => one is { Stars: > 0, Seconds: < 30 })
        );
        if (only.Length > 0)
            return;
        var free = Battles.ShareWithAllStars(stages.Where(stage => !IsFirst(stage, 1, 4)).SelectMany(stage => stage.Watched));
        Judge(
            $"on the whole the third star takes some thought: no more than 60 % of the landings bring it ({Percent(free)} %)",
            free <= 0.6
        );
        JudgeLeading("the campaign", stages.SelectMany(stage => stage.Watched), stages.SelectMany(stage => stage.Led));
    }
}
