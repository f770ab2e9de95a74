using System.Globalization;
using Foothold.Workshop.Art.Campaigns;
using Foothold.Workshop.Art.Fields;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paintings;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art;

/// <summary>
/// The cards and maps of the campaigns, "story_1" and "map_1", and the clouds that drift over all maps. Players of Galdria see
/// "story_1-g" and "map_1-g". "stages.tsv" has the position of each battle on its map, by the stage's number in SpecPve and as
/// fractions of the picture's width and height.
/// </summary>
public sealed class CampaignMaker(string plans) : IMaker, IReferring
{
    const int CardWidth = 768;
    const int CardHeight = 384;
    const int Quality = 86;

    public string Folder => "campaigns";

    public IEnumerable<Job> Jobs() =>
        [
            .. Plans().Select(plan => new Job($"map-{Number(plan)}", () => MapKey(plan), () => MakeMap(plan))),
            .. CardJobs("", Cards.All(Nation.U, Nation.G)),
            .. CardJobs("-g", Cards.All(Nation.G, Nation.U)),
            new("clouds", CloudsKey, () => new Product { Files = { ("map_clouds.webp", Layer.Pack(Clouds.Paint(), Quality)) } })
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

    static IEnumerable<Job> CardJobs(string version, IEnumerable<Scene> cards) =>
        cards.Select(
            (card, i) =>
                new Job($"card-{i + 1}{version}", () => CardKey(card), () => MakeCard(card, $"story_{i + 1}{version}")) { IsPure = true }
        );

    static string CardKey(Scene card)
    {
        using var fingerprint = card.GetFingerprint().AddSources("Art/CampaignMaker.cs");
        return fingerprint.ToString();
    }

    static string MapKey(string plan)
    {
        using var fingerprint = StartFingerprint(
            "Art/Campaigns/CampaignMap.cs",
            "Art/Fields/",
            "Art/Paintings/Easel/Layer.cs",
            // Plants that grow there by themselves
            "Art/Models/Scenery/",
            "Art/Shapes/"
        );
        foreach (var line in File.ReadLines(plan))
            fingerprint.Add(line);
        foreach (var sprite in Versions(plan).SelectMany(version => version.Field.Placed).Select(one => one.Sprite).Distinct())
            if (Roster.Find(sprite) is var (pose, nation))
                fingerprint.Add(Modeler.Build(m => pose.Make(m, nation)));
        return fingerprint.ToString();
    }

    static string CloudsKey()
    {
        using var fingerprint = StartFingerprint(
            "Art/Campaigns/Clouds.cs",
            "Art/Effects/Painting/",
            "Art/Paintings/Easel/Layer.cs",
            "Art/Shapes/Dice.cs"
        );
        return fingerprint.ToString();
    }

    static Fingerprint StartFingerprint(params string[] sources) =>
        new Fingerprint().AddSources(ThingPainter.RendererSources).AddSources("Art/CampaignMaker.cs").AddSources(sources);

    static Product MakeMap(string plan)
    {
        var product = new Product();
        foreach (var (name, field) in Versions(plan))
        {
            foreach (var (row, sprite, _) in field.Placed)
                if (Roster.Find(sprite) is null)
                    throw new FormatException($"{plan}:{row}: no model is called \"{sprite}\"");
            product.Files.Add(($"{name}.webp", Layer.Pack(new CampaignMap(field).Paint(), Quality)));
        }
        foreach (var (i, at) in new CampaignMap(new(plan)).Stages().Index())
            product.Add(
                "stages.tsv",
                int.Parse(Number(plan), CultureInfo.InvariantCulture) * 1000 + i + 1,
                MathF.Round(at.X, 4),
                MathF.Round(at.Y, 4)
            );
        return product;
    }

    /// <summary>The map for players of Ulmira, as it was planned, and the one for players of Galdria.</summary>
    static (string Name, FieldPlan Field)[] Versions(string plan) =>
        [($"map_{Number(plan)}", new(plan)), ($"map_{Number(plan)}-g", new(plan, swapsNations: true))];

    static Product MakeCard(Scene scene, string name)
    {
        var easel = new Easel(scene, CardWidth, CardHeight);
        var (background, foreground) = easel.Paint();
        return new Product { Files = { ($"{name}.webp", easel.Finish(background, foreground).ToFile(Quality)) } };
    }
}
