using Foothold.Workshop.Art.Campaigns;
using Foothold.Workshop.Art.Fields;
using Foothold.Workshop.Art.Paintings;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art;

/// <summary>
/// The cards and maps of the campaigns, "story_1" and "map_1", and the clouds that drift over all maps. "stages.tsv" tells where on
/// its map each battle is fought, in parts of the picture's width and height.
/// </summary>
public sealed class CampaignMaker(string plans) : IMaker, IReferring
{
    const int CardWidth = 768;
    const int CardHeight = 384;
    const int Quality = 86;

    public string Folder => "campaigns";

    public IEnumerable<Work> Works() =>
        [
            .. Plans()
                .Select(plan => new Work(
                    $"map-{Number(plan)}",
                    () => Key("Art/Campaigns/CampaignMap.cs", "Art/Models/", "Art/Shapes/", "Art/Fields/", File.ReadAllText(plan)),
                    () => Map(plan)
                )),
            .. Cards
                .All()
                .Select(
                    (card, i) =>
                        new Work(
                            $"card-{i + 1}",
                            () => Key("Art/Campaigns/Cards.cs", "Art/Paintings/", "Art/Models/", "Art/Shapes/", card.Name),
                            () => Card(card, i + 1)
                        )
                        {
                            IsPure = true,
                        }
                ),
            new(
                "clouds",
                () => Key("Art/Campaigns/Clouds.cs", "Art/Effects/Painting/", "", "", ""),
                () => new Product { Files = { ("map_clouds.webp", Layer.Pack(Clouds.Paint(), Quality)) } }
            )
            {
                IsPure = true,
            },
        ];

    public IEnumerable<Reference> References() =>
        from plan in Plans()
        from placed in new FieldPlan(plan).Placed
        select new Reference(plan, placed.Row, "sprites", placed.Sprite);

    string[] Plans() => Directory.GetFiles(plans, "*.txt");

    static string Number(string plan) => Path.GetFileNameWithoutExtension(plan);

    static string Key(string own, string more, string shapes, string ground, string text)
    {
        using var print = new Fingerprint().AddSources([
            .. ThingPainter.Renderer,
            "Art/CampaignMaker.cs",
            own,
            .. ((string[])[more, shapes, ground]).Where(place => place.Length > 0),
        ]);
        return print.Add(text).ToString();
    }

    static Product Map(string plan)
    {
        var map = new CampaignMap(new(plan));
        var product = new Product { Files = { ($"map_{Number(plan)}.webp", Layer.Pack(map.Paint(), Quality)) } };
        foreach (var (i, at) in map.Stages().Index())
            product.Add("stages.tsv", Number(plan), i + 1, MathF.Round(at.X, 4), MathF.Round(at.Y, 4));
        return product;
    }

    static Product Card(Scene scene, int number)
    {
        var easel = new Easel(scene, CardWidth, CardHeight);
        var (behind, before) = easel.Paint();
        return new Product { Files = { ($"story_{number}.webp", easel.Finish(behind, before).ToFile(Quality)) } };
    }
}
