namespace Foothold.Stage;

/// <summary>
/// A window: a steel case with its title on a plate, a page for everything to read, and a close button. If created with a
/// height of 0, it is as tall as the column on its page.
/// </summary>
public sealed class Window : Component, IContent
{
    /// <summary>The size for a question with at most two answers.</summary>
    public static readonly Vector2 Small = new(840, 480);

    /// <summary>The size for a single thing in detail.</summary>
    public static readonly Vector2 Medium = new(1260, 888);

    /// <summary>The size for lists and tabs.</summary>
    public static readonly Vector2 Full = new(1824, 1008);

    /// <summary>The size for a window beside the field, which stays visible.</summary>
    public static readonly Vector2 Beside = new(900, 1032);

    /// <summary>The height of the strip for tabs above the page.</summary>
    public const float TabStrip = 72;

    /// <summary>
    /// Has the usual cases painted in the player's colours on other threads, so that the first window opens as fast as later
    /// ones. Call it once the colours are known.
    /// </summary>
    public static void PaintAhead(World world)
    {
        (Vector2, float)[] usual = [(Small, 0), (Medium, 0), (Medium, TabStrip), (Full, TabStrip), (Full, 0), (Beside, TabStrip)];
        foreach (var (size, strip) in usual)
            world.Interface.PaintAhead(Recipes.Window(world.Interface.SideColours, strip), size.X, size.Y);
    }

    public Label Title { get; internal set; } = null!;

    /// <summary>Whether the window has a title. Without one there is no plate.</summary>
    public bool IsNamed
    {
        get => Plate.Active;
        set
        {
            Plate.Active = value;
            // Without the plate, the grooves run the full width
            Plate.Parent![0].Active = value;
        }
    }

    SceneObject Plate => Title.Object.Parent!;

    public Box Page { get; internal set; } = null!;

    /// <summary>The strip above the page, for tabs.</summary>
    public Box Strip { get; internal set; } = null!;

    public Button? CloseButton { get; internal set; }

    /// <summary>What the close button does. It is null if only the buttons on the page lead on.</summary>
    public Action? Close { get; internal set; }

    /// <summary>Whether the window jolts a little whenever it appears.</summary>
    public bool Jolts { get; set; } = true;

    float IContent.PreferredWidth => Object.Require<Box>().Size.X;

    float IContent.HeightFor(float width) =>
        Recipes.Band + Strip.Size.Y + Recipes.Rim + (Page.Object.Get<Layout>()?.HeightFor(width - 2 * Recipes.Rim) ?? 0);

    protected override void OnEnabled()
    {
        if (Jolts)
            this.PoppingIn();
    }
}
