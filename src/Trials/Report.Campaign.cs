namespace Foothold.Trials;

public sealed partial class Report
{
    void WriteCampaign(string[] only)
    {
        var last = Campaign.Rows(realm).FindLastIndex(row => Campaign.IsAmong(row, only));
        var players = Live([("U", 1), ("G", 1), ("U", 2), ("G", 2)], Longest, player => player.Arrivals.Count > last);
        var stages = new Campaign(realm, battles, players).Fight(only);
        Say(
            $"""
            CAMPAIGN: the stars of those who land at one end, in the middle and at the other end of each beach and watch, and of those who
            lead, with the army that four ordinary players have when they get there. The other columns are the middle of those who watch.
            Beginners come with what the tutorial leaves them. How strong a stage is says "full" in content/tables/SpecPve.txt
              stage                    centre        watch   lead    base destroyed   seconds   army lost   beginners: watch   lead
            """
        );
        foreach (var one in stages)
        {
            string Usually(Battles.Outcome[] all) => Stars(one.ByPlace(all));
            Say(
                $"  {one.Name, -24} {string.Join(' ', one.Levels), -11}   {Usually(one.Landings)}   {Usually(one.Led)}   {Percent(one.Usual.Destroyed), 12} %   {one.Usual.Seconds, 7:0}   {Percent(one.Usual.Lost), 7} %   {Usually(one.Beginners), 16}   {Usually(one.LedBeginners)}"
            );
        }
        Say($"");
        void Ask(string what, Func<Campaign.Stage, bool> isFault) => Judge(what, stages, isFault, stage => stage.Name);
        bool IsFirst(Campaign.Stage stage, int from, int to) =>
            stage.Row.Whole("campaign") == 1 && stage.Row.Whole("stage") >= from && stage.Row.Whole("stage") <= to;
        Ask("whoever lands wins the first four stages", stage => IsFirst(stage, 1, 4) && stage.Beginners.Any(one => one.Stars == 0));
        Ask(
            "from the fifth stage on the third star needs a choice: not every landing brings it",
            stage => !IsFirst(stage, 1, 4) && stage.ByPlace(stage.Landings).All(one => one.Stars == 3)
        );
        Ask(
            "from the tenth on beginners win nothing, wherever they land and however they lead",
            stage => IsFirst(stage, 10, 15) && stage.ByPlace([.. stage.Beginners, .. stage.LedBeginners]).Any(one => one.Stars > 0)
        );
        foreach (var (at, nation) in nations.Index())
            Ask(
                $"{nation}: every stage is won by the army that one has by then, if it is led",
                stage => Battles.Middle([.. stage.Led.Where((_, battle) => battle % nations.Length == at)]).Stars == 0
            );
        // The first one is fought with the tutorial, which gives its stars
        Ask(
            "a good landing or good orders win three stars in every stage after the first",
            stage => !IsFirst(stage, 1, 1) && !stage.ByPlace(stage.Landings).Concat(stage.ByPlace(stage.Led)).Any(one => one.Stars == 3)
        );
        Ask(
            "after the first campaign every stage costs somebody his life",
            stage => stage.Row.Whole("campaign") > 1 && stage.Usual.Lost < 0.05
        );
        Ask(
            "no stage is won in less than half a minute",
            stage => stage.Landings.Concat(stage.Led).Any(one => one is { Stars: > 0, Seconds: < 30 })
        );
        JudgeLeading("the campaign", stages.SelectMany(stage => stage.Landings), stages.SelectMany(stage => stage.Led));
    }
}
