using Foothold.Workshop.Art;
using Foothold.Workshop.Making;

// Each room of the workshop adds its line
IMaker[] makers = [new SpriteMaker(), new IconMaker(), new FieldMaker("content/fields")];

switch (args)
{
    case ["make", .. var rest]:
        return new Content(rest.FirstOrDefault() ?? "out/content", Console.Out).Make(makers).Failed.Count == 0 ? 0 : 1;
    default:
        Console.WriteLine("workshop make [FOLDER]");
        return 2;
}
