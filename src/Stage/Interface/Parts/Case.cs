namespace Foothold.Stage;

/// <summary>
/// A window: a steel case with its name on a plate, a page for everything to read, and a key to close it. Made with a height of 0
/// it is as high as the column on its page.
/// </summary>
public sealed class Case : Component, IContent
{
    /// <summary>For a question with at most two answers.</summary>
    public static readonly Vector2 Small = new(840, 480);

    /// <summary>For one thing in detail.</summary>
    public static readonly Vector2 Medium = new(1260, 888);

    /// <summary>For lists and tabs.</summary>
    public static readonly Vector2 Full = new(1824, 1008);

    /// <summary>At the side of the field, which stays in sight.</summary>
    public static readonly Vector2 Beside = new(900, 1032);

    /// <summary>Room for tabs above the page.</summary>
    public const float TabStrip = 72;

    /// <summary>
    /// Has the usual cases in the player's coat painted on other threads, so that the first window is there as fast as the next.
    /// Call it once the coat is known.
    /// </summary>
    public static void PaintAhead(World world)
    {
        (Vector2, float)[] usual = [(Small, 0), (Medium, 0), (Medium, TabStrip), (Full, TabStrip), (Full, 0), (Beside, TabStrip)];
        foreach (var (size, strip) in usual)
            world.Interface.Expect(Recipes.Case(world.Interface.Coat, strip), size.X, size.Y);
    }

    /// <summary>The player wants it closed. Whoever opened it decides what that means.</summary>
    public event Action? Closing;

    public Label Title { get; internal set; } = null!;

    /// <summary>Without a name there is no plate for it.</summary>
    public bool IsNamed
    {
        get => Plate.Active;
        set
        {
            Plate.Active = value;
            // The grooves at its other side then go from end to end
            Plate.Parent![0].Active = value;
        }
    }

    SceneObject Plate => Title.Object.Parent!;

    public Box Page { get; internal set; } = null!;

    /// <summary>The strip above the page, for tabs.</summary>
    public Box Strip { get; internal set; } = null!;
    public Button? CloseKey { get; internal set; }

    /// <summary>It comes up with a little jolt each time it is shown, also while game time stands still.</summary>
    public bool Jolts { get; set; } = true;

    public void Close() => Closing?.Invoke();

    /// <summary>Its close key leads somewhere, if it has one.</summary>
    public bool IsAnswered => CloseKey is null || Closing is not null;

    float IContent.PreferredWidth => Object.Need<Box>().Size.X;

    float IContent.HeightFor(float width) =>
        Recipes.Band + Strip.Size.Y + Recipes.Rim + (Page.Object.Get<Layout>()?.HeightFor(width - 2 * Recipes.Rim) ?? 0);

    protected override void OnEnabled()
    {
        if (Jolts)
            World.Tweens.Scale(Object).From(new(1.1f), 0.2, Ease.OutElastic).InRealTime();
    }
}
