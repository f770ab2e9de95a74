using SkiaSharp;

namespace Foothold.Client;

public sealed partial class TutorialScreen
{
    const double DarkSeconds = 3;
    const double ClearSeconds = 3;

    /// <summary>The title of the opening battle, shown over a painting before the battle begins.</summary>
    public static readonly Template Opening = new(
        "UI New/TutorialOpening",
        root =>
        {
            root.OnCanvas(Order);
            var ships = Nations.Attack("bombardment");
            Paint("Painting", $"{ships}-behind");
            Paint("Near", $"{ships}-before");
            root.Text(Lang.Get("Title_tuto_sc1_enemy_title"), Theme.OnField(Theme.Display).In(Theme.Cream), Align.Center)
                .AnchorAt(.5f, 1, 1500, 105, 0, -96);
            root.Text(Lang.Get("ui_tutorial_hour"), Theme.OnField(Theme.Heading).In(Theme.Cream), Align.Center)
                .AnchorAt(.5f, 1, 1500, 60, 0, -201);
            root.Put<Tint>("Dark", dark => dark.Colour = SKColors.Black.Fade(0));

            void Paint(string name, string picture) =>
                root.Put<Image>(
                    name,
                    painting =>
                    {
                        painting.Picture = picture;
                        painting.CoversBox = true;
                    }
                );
        }
    );

    /// <summary>Shows the title of the opening battle, which fades to black, followed by the field.</summary>
    public void Open(Action inTheDark, Action then)
    {
        var opening = Opening.Make(Object.Parent);
        var dark = opening.RequireChild("Dark").Require<Tint>();
        World.Tweens.Colour(dark).To(new(0, 0, 0, 1), DarkSeconds, Ease.InQuad).Then(Clear);

        void Clear()
        {
            foreach (var part in opening.Children.ToArray())
                if (part != dark.Object)
                    part.Destroy();
            inTheDark();
            World.Tweens.Colour(dark).To(new(0, 0, 0, 0), ClearSeconds).Then(Begin);
        }

        void Begin()
        {
            opening.Destroy();
            then();
        }
    }
}
