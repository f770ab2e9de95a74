namespace Foothold.Client;

/// <summary>A sentence above the arrow, for players who see that kind of button for the first time.</summary>
public sealed class qz_tutorialTipBalloon : Component
{
    const float Height = 66;

    public Label contents = null!;
    Box box = null!;

    internal static qz_tutorialTipBalloon Put(Component parent) =>
        parent.Surface(Recipes.Toast(Theme.Brass), "Tip").Object.Add<qz_tutorialTipBalloon>(tip => tip.Build());

    void Build()
    {
        box = Object.Require<Box>();
        Object.Require<Surface>().StopsTouches = false;
        this.AsRow(padding: new(30, 6, 24, 6));
        contents = this.Text("", Theme.OnDark(Theme.Strong));
    }

    public bool HasWords => contents.Text.Length > 0;

    public void Set(string text) => TFUtil.SetUiText(contents, text);

    public void Hide() => contents.Text = "";

    /// <summary>Centres the sentence at this x, or as close to it as the edges of the screen allow.</summary>
    /// <param name="bottom">The position of its bottom edge, measured from the top of the screen.</param>
    public void Place(float middle, float bottom)
    {
        var half = box.Area.Width / 2;
        var width = World.ScreenSize.X / World.Interface.Scale;
        box.At(
            Math.Clamp(middle - half, Theme.Margin, Math.Max(Theme.Margin, width - Theme.Margin - half * 2)),
            bottom - Height,
            0,
            Height
        );
    }
}
