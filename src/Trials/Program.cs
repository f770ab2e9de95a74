using Foothold.Trials;
using Foothold.Workshop.Making;

// trials [hour|weeks|months|raids|campaign|early|fleet]: tests the balance
const string Finished = "out/content";

if (args is not ([] or ["hour" or "weeks" or "months"] or ["raids" or "campaign" or "early" or "fleet", ..]))
{
    Console.WriteLine(
        """
        trials                  all of this, in this order
        trials hour             what a new player pays for during the tutorial
        trials weeks            two weeks of ordinary players on the real server
        trials months           three months of evenings on the real server, which is closed in between
        trials raids [7 12]     real battles against neighbours; only on these levels
        trials campaign [2 3-1] real battles for the stages; only in these campaigns or stages, and three times as many in each
        trials early [2 3-1]    real battles for the same stages, with weaker armies of one kind or of several
        trials fleet [2 3-1]    real battles for the same stages, with ships alone, and raids
        """
    );
    return 2;
}
try
{
    // The game and the server read the finished tables
    var desk = new TableCalculator("content");
    if (new Content(Finished, Console.Out).Make([new TableMaker(desk)]).Failed.Count > 0)
        return 2;
    // The game is built next to this program, in the same configuration
    var game = Path.ChangeExtension(
        Path.Combine(
            AppContext.BaseDirectory.Replace(Path.Combine("src", "Trials"), Path.Combine("src", "Foothold"), StringComparison.Ordinal),
            "foothold"
        ),
        OperatingSystem.IsWindows() ? "exe" : null
    );
    using var report = new Report(new(desk.BookWithoutFaults()), Finished, Console.Out, new(game));
    return report.Write(args.FirstOrDefault(), [.. args.Skip(1)]) ? 0 : 1;
}
catch (Exception e) when (((e as AggregateException)?.InnerException ?? e) is IOException or InvalidDataException or TimeoutException)
{
    Console.Error.WriteLine(((e as AggregateException)?.InnerException ?? e).Message);
    return 2;
}
