using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>Draws all poses of a thing, from all directions, for both nations, with their shadows and sockets.</summary>
public static class ThingPainter
{
    /// <summary>Sources that can change a picture without changing its model.</summary>
    public static readonly string[] RendererSources = ["Art/Light/", "Art/Paint/", "Art/Sprites/"];

    public static string Key(Thing thing)
    {
        using var fingerprint = new Fingerprint().AddSources(RendererSources);
        foreach (var pose in thing.Poses)
        {
            fingerprint.Add(
                FormattableString.Invariant($"{pose.Name} {pose.Views} {pose.Pitch} {pose.PixelsPerUnit} {pose.Holes} {pose.Sparse}")
            );
            foreach (var (name, nation) in thing.Names())
                fingerprint.Add(name).Add(Modeler.Build(m => pose.Make(m, nation)));
        }
        foreach (var twin in thing.Twins)
            fingerprint.Add(twin);
        return fingerprint.ToString();
    }

    public static Product Paint(Thing thing)
    {
        var product = new Product();
        var sheets = thing.Names().Select(one => new Sheet(one.Name)).ToArray();
        foreach (var pose in thing.Poses)
        {
            var looks = thing
                .Names()
                .Select(
                    (one, i) =>
                        new PosedModel(
                            sheets[i],
                            pose.NameFor(one.Name),
                            pose.NameFor(one.Name),
                            Modeler.Build(m => pose.Make(m, one.Nation))
                        )
                )
                .ToList();
            if (pose.Holes > 0)
            {
                var holes = ShellHoles.Find(looks[0].Model, pose.Holes);
                looks.AddRange(
                    thing
                        .Names()
                        .Select(
                            (one, i) =>
                                looks[i] with
                                {
                                    Name = looks[i].Name + "-hurt",
                                    Model = ShellHoles.Build(m => pose.Make(m, one.Nation), holes),
                                }
                        )
                        .ToArray()
                );
            }
            // Nations whose models differ in more than paint are drawn one after the other
            foreach (var alike in looks.GroupBy(look => look.Model.ShapeKey()))
                Draw(thing, pose, [.. alike], product);
        }
        foreach (var sheet in sheets)
            sheet.AddTo(product);
        return product;
    }

    /// <summary>A look of a pose, and where its pictures go.</summary>
    /// <param name="IntactName">The name of the undamaged look, whose moving parts a damaged one shares.</param>
    sealed record PosedModel(Sheet Sheet, string Name, string IntactName, Mesh Model);

    static void Draw(Thing thing, Pose pose, PosedModel[] looks, Product product)
    {
        Mesh[] models = [.. looks.Select(look => look.Model)];
        var renderer = pose.Views == Views.Still ? SpriteRenderer.Body(models) : SpriteRenderer.Whole(models);
        var shadowScale = pose.PixelsPerUnit / 2;
        switch (pose.Views)
        {
            case Views.Still:
                Add(renderer.Draw(pose.PixelsPerUnit, LightRig.Village), "");
                AddSockets(0, "");
                var still = renderer.Shadow(shadowScale, LightRig.Village);
                foreach (var sheet in looks.GroupBy(look => look.Sheet))
                    sheet.Key.Add(still, shadowScale, [.. sheet.Select(look => $"{look.Name}-shadow")]);
                AddMovements(pose, looks, product);
                break;
            case Views.Turning:
                for (var heading = 0; heading <= 8; heading += pose.Sparse ? 2 : 1)
                {
                    var side = renderer.Draw(pose.PixelsPerUnit, LightRig.Mirrored, Camera.YawOfHeading(heading), pose.Pitch);
                    if (pose.Sparse && heading > 0)
                        Add(side, $"@{heading - 1}", $"@{heading}");
                    else
                        Add(side, $"@{heading}");
                }
                for (var heading = 0; heading < 16; heading++)
                    AddSockets(Camera.YawOfHeading(heading), $"@{heading}");
                break;
            case Views.Shadow:
                for (var heading = 0; heading < 16; heading++)
                    looks[0]
                        .Sheet.Add(
                            renderer.Shadow(shadowScale, LightRig.Village, Camera.YawOfHeading(heading), whole: true),
                            shadowScale,
                            [$"{looks[0].Name}@{heading}", .. thing.Twins.Select(twin => $"{twin}-{pose.Name}@{heading}")]
                        );
                break;
        }

        void Add(Picture[] pictures, params string[] ends)
        {
            for (var i = 0; i < looks.Length; i++)
                looks[i].Sheet.Add(pictures[i], pose.PixelsPerUnit, [.. ends.Select(end => looks[i].Name + end)]);
        }

        void AddSockets(float yaw, string end)
        {
            var camera = new Camera(yaw, pose.Pitch);
            foreach (var look in looks)
            foreach (var (socket, at) in look.Model.Sockets)
                if (camera.Project(at) is var seen)
                    product.Add("sockets.tsv", look.Name + end, socket, MathF.Round(seen.X, 3), MathF.Round(seen.Y, 3));
        }
    }

    /// <summary>
    /// Moving parts become separate clips, each with its position on the picture: "moves.tsv" says what is played where.
    /// </summary>
    static void AddMovements(Pose pose, PosedModel[] looks, Product product)
    {
        var camera = new Camera();
        var intact = looks.Where(look => look.Name == look.IntactName).ToArray();
        for (var part = 0; part < intact[0].Model.Movements.Count; part++)
        {
            var (seconds, steps) = intact[0].Model.Movements[part];
            for (var step = 0; step < steps.Length; step++)
            {
                var pictures = SpriteRenderer
                    .Part([.. intact.Select(look => look.Model)], part, step)
                    .Draw(pose.PixelsPerUnit, LightRig.Village);
                for (var i = 0; i < intact.Length; i++)
                    intact[i].Sheet.Add(pictures[i], pose.PixelsPerUnit, $"{intact[i].Name}-part-{part}@{step}");
            }
            foreach (var look in intact)
                product.Add("clips.tsv", $"{look.Name}-part-{part}", steps.Length, seconds, "loop");
            foreach (var look in looks)
                product.Add("moves.tsv", look.Name, $"{look.IntactName}-part-{part}", 0, 0);
        }
        foreach (var look in looks)
        foreach (var (clip, at) in look.Model.Effects)
            if (camera.Project(at) is var seen)
                product.Add("moves.tsv", look.Name, clip, MathF.Round(seen.X, 3), MathF.Round(seen.Y, 3));
    }
}
