using System.Globalization;
using Foothold.Client;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>Each battle can be seen again right away, and must look as it did.</summary>
static class ReplaySteps
{
    const double LoadingTime = 30;

    public static void Add(Vocabulary words)
    {
        // Ends the battle at hand and shows its recording
        words.Steps["replay"] = _ => Show;
        // The recordings that this machine has fetched can't be read any more
        words.Steps["replay damage"] = _ =>
            _ =>
            {
                foreach (var file in Directory.EnumerateFiles(qz_demomanager.basePlatformPath))
                    File.WriteAllText(file, "BZh");
            };
        // "over", or "same": all that stood still stands, and nothing else
        words.Conditions["replay"] = line =>
            line.Text("over or same") switch
            {
                "over" => new(_ => qz_demomanager.replayendpopup is { IsDestroyed: false, Active: true }, _ => "The recording still runs."),
                "same" => new(play => Sum(play).SequenceEqual(play.Filmed), Difference),
                var other => throw new JourneyFailure($"A replay is over or same, not {other}."),
            };
    }

    static void Show(Play play)
    {
        if (qz_demomanager.mode != qz_demomanager.RecordMode.RECORD)
            throw new JourneyFailure("No battle is being recorded.");
        play.Filmed = Sum(play);
        qz_demomanager.AddRecord(new() { recordType = RecordType.RECORD_END });
        var name = Path.GetFileNameWithoutExtension(qz_demomanager.SaveRecord());
        // What would have followed this battle
        VillageMain.instance!.CancelCall(Building.GameOver);
        TFUtil.DestroyChildren(UI_Manager.inst!.popup);
        FieldSteps.Load(play, "home", ready => UI_VillageMenu.instance!.DoExitBattle(ready));
        qz_demomanager.ReplayPlay(name, true, null);
        play.Until(
            new(_ => qz_demomanager.mode == qz_demomanager.RecordMode.PLAY && qz_demomanager.isloaded, _ => "The recording doesn't begin."),
            LoadingTime
        );
    }

    static string Difference(Play play)
    {
        var now = Sum(play);
        return $"In the battle it was {string.Join(", ", play.Filmed.Except(now))}, now {string.Join(", ", now.Except(play.Filmed))}.";
    }

    /// <summary>How the field looks: each building with what is left of it, and how many are alive.</summary>
    static List<string> Sum(Play play) =>
        [
            .. play
                .World.All<Building>()
                .Where(building => building.specBldInfo is { atk_bld: 1 })
                .Select(building =>
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{building.specBldInfo!.name} at {building.Object.Position.X:0} {building.Object.Position.Z:0} {(building.hasDestroyed ? 0 : building.hpPercentage * 100):0}%"
                    )
                )
                .Order(StringComparer.Ordinal),
            .. play
                .World.All<UnitBattle>()
                .Where(unit => unit is { isDead: false, IsLive: true })
                .CountBy(unit => unit.health.team)
                .OrderBy(side => side.Key)
                .Select(side => $"{side.Value} of {side.Key}"),
        ];
}
