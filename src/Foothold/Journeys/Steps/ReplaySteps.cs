using System.Globalization;
using Foothold.Client;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>Steps that replay the battle just fought, and conditions that compare the two.</summary>
static class ReplaySteps
{
    public static void Add(Vocabulary words)
    {
        // Ends the current battle and replays it
        words.Steps["replay"] = _ => Show;
        // Damages the recordings that this machine has downloaded
        words.Steps["replay damage"] = _ =>
            _ =>
            {
                foreach (var file in Directory.EnumerateFiles(qz_demomanager.basePlatformPath))
                    File.WriteAllText(file, "BZh");
            };
        // "over", or "same": exactly the same things are still standing
        words.Conditions["replay"] = line =>
            line.Text("over or same") switch
            {
                "over" => new(
                    _ => qz_demomanager.replayendpopup is { IsDestroyed: false, Active: true },
                    _ => "The replay is still running."
                ),
                "same" => new(play => Sum(play).SequenceEqual(play.RecordedBattle), Difference),
                var other => throw new JourneyException($"A replay is over or same, not {other}."),
            };
    }

    static void Show(Play play)
    {
        if (qz_demomanager.mode != qz_demomanager.RecordMode.RECORD)
            throw new JourneyException("No battle is being recorded.");
        play.RecordedBattle = Sum(play);
        qz_demomanager.AddRecord(new() { recordType = RecordType.RECORD_END });
        var name = Path.GetFileNameWithoutExtension(qz_demomanager.SaveRecord());
        // Cancels what would have followed this battle
        FieldRoutines.Now.CancelCall(Building.GameOver);
        TFUtil.DestroyChildren(UI_Manager.inst!.popup);
        FieldSteps.Load(play, "home", ready => UI_VillageMenu.instance!.DoExitBattle(ready));
        qz_demomanager.ReplayPlay(name, true, null);
        play.Until(
            new(_ => qz_demomanager.mode == qz_demomanager.RecordMode.PLAY && qz_demomanager.isloaded, _ => "The replay doesn't start."),
            FieldSteps.LoadingTime
        );
    }

    static string Difference(Play play)
    {
        var now = Sum(play);
        return $"In the battle it was {string.Join(", ", play.RecordedBattle.Except(now))}, now {string.Join(", ", now.Except(play.RecordedBattle))}.";
    }

    /// <summary>
    /// Describes the state of the field: each building with its remaining health, and how many units are alive.
    /// </summary>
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
