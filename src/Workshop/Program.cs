using System.Globalization;
using Foothold.Workshop.Art;
using Foothold.Workshop.Making;
using Foothold.Workshop.Sound;
using Foothold.Workshop.Tables;

const string Finished = "out/content";

var prebuilt = new PrebuiltFiles("content/finished", "paintings", "campaigns");

// Each maker has a line here. Those with the longest items come first, so that the others can fill the remaining cores
var calculator = new TableCalculator("content");
IMaker[] makers =
[
    new SoundMaker("content/music", "content/sounds/names.txt"),
    new FieldMaker("content/fields"),
    new SpriteMaker(),
    new IconMaker(),
    new MotionMaker(),
    new PaintingMaker(),
    new CampaignMaker("content/maps"),
    new TableMaker(calculator),
    new TextMaker(calculator),
    .. ((string[])["settings", "pages", "words"]).Select(folder => new FileCopier(folder, $"content/{folder}")),
];

switch (args)
{
    case ["make", .. var rest] when rest.Length < 2:
        return Make(rest.FirstOrDefault() ?? Finished) ? 0 : 1;

    case ["keep"]:
        if (!Make(Finished))
            return 1;
        prebuilt.Store(Finished);
        return 0;

    case ["picture", var name, var file, .. var rest] when rest.Length < 2:
        if (CloseUp.Save(name, file, rest.Length > 0 ? float.Parse(rest[0], CultureInfo.InvariantCulture) : 128))
            return 0;
        Console.Error.WriteLine($"No model is called {name}.");
        return 1;

    case ["paint", var name, var file, .. var rest] when rest.Length < 2:
        if (PaintingMaker.Save(name, file, rest.Length > 0 ? int.Parse(rest[0], CultureInfo.InvariantCulture) : 720))
            return 0;
        Console.Error.WriteLine($"No painting is called {name}.");
        return 1;

    case ["check"]:
        var check = new Check(Finished, "src/Client");
        var faults = check.Faults(makers).ToArray();
        foreach (var fault in faults)
            Console.Error.WriteLine(fault);
        Console.WriteLine($"{faults.Length} {(faults.Length == 1 ? "fault" : "faults")} in the content");
        if (faults.Length > 0)
            return 1;
        foreach (var reminder in check.Reminders(makers))
            Console.WriteLine($"Still to do: {reminder}");
        if (prebuilt.Outdated(Finished).ToArray() is { Length: > 0 } changed)
            Console.WriteLine(
                $"Still to do: run \"workshop keep\", so that new machines needn't paint these: {string.Join(", ", changed)}"
            );
        return 0;

    default:
        Console.WriteLine(
            """
            workshop make [FOLDER]                  makes what is new or has changed, into out/content
            workshop keep                           makes, and copies what takes longest to content/finished, for new machines
            workshop picture NAME FILE [PIXELS]     draws a single model, with this many pixels per cell
            workshop paint NAME FILE [WIDTH]        draws a small draft of a painting
            workshop check                          looks for faults in the content: unknown names, impossible numbers
            """
        );
        return 2;
}

bool Make(string folder)
{
    // Jobs use several threads themselves. With more threads than cores, they would only need more memory
    ThreadPool.SetMaxThreads(Environment.ProcessorCount, Environment.ProcessorCount);
    return new Content(folder, Console.Out, prebuilt).Make(makers).Failed.Count == 0;
}
