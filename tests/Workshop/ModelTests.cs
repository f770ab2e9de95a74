using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using Xunit;

namespace Foothold.Tests;

public class ModelTests
{
    static string Key(Action<Modeler> make) => ThingPainter.Key(Thing.Still("crate", make));

    static Action<Modeler> Crate(float size = 1, string colour = "c08a52", float planks = 0.2f, float glow = 0, float socket = 1) =>
        m =>
        {
            m.Box(0, 0, 0, size, 1, 1, Material.Of(colour).With(Patterns.Planks(planks)).Lit("ffffff", glow));
            m.Socket("top", 0, 0, socket);
        };

    static Action<Modeler> Living(Action<Modeler> life) => Crate() + life;

    public static TheoryData<Action<Modeler>> Others =>
        [
            Crate(size: 1.01f),
            Crate(colour: "c08a53"),
            Crate(planks: 0.21f),
            Crate(glow: 0.1f),
            Crate(socket: 2),
            Living(m => m.Effect("chimney", 0, 0, 1)),
            Living(m => m.Moving(2, 1, (lid, round) => lid.Box(0, 0, 1 + round, 1, 1, 0.1f, Paints.Timber))),
        ];

    [Theory, MemberData(nameof(Others))]
    public void Whatever_changes_a_picture_changes_its_key(Action<Modeler> other) => Assert.NotEqual(Key(Crate()), Key(other));

    [Fact]
    public void The_same_model_keeps_its_key() => Assert.Equal(Key(Crate()), Key(Crate()));

    [Fact]
    public void Every_effect_on_a_model_is_known()
    {
        var known = Library.All().Select(effect => effect.Name).ToHashSet();
        var played =
            from thing in Village.All()
            from pose in thing.Poses
            from effect in Modeler.Build(m => pose.Make(m, Nation.U)).Effects
            select effect.Clip;
        Assert.Subset(known, played.ToHashSet());
    }

    [Fact]
    public void The_names_of_pictures_are_unique()
    {
        string[] names =
        [
            .. Roster.All().SelectMany(thing => thing.Names().SelectMany(one => thing.Poses.Select(pose => pose.NameFor(one.Name)))),
        ];
        Assert.Equal(names.Distinct(), names);
    }
}
