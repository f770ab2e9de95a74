namespace Foothold.Client;

/// <summary>A sentence over the arrow, for whoever sees such a key for the first time.</summary>
public sealed class qz_tutorialTipBalloon : Component
{
    const float High = 66;

    public Label contents = null!;
    Box mine = null!;

    internal static qz_tutorialTipBalloon Put(Component parent) =>
        parent.Surface(Recipes.Toast(Look.Brass), "Tip").Object.Add<qz_tutorialTipBalloon>(tip => tip.Build());

    void Build()
    {
        mine = Object.Need<Box>();
        Object.Need<Surface>().StopsTouches = false;
        Object.Add<Row>(row => row.Padding = new(30, 6, 24, 6));
        contents = this.Text("", Look.OnDark(Look.Strong));
    }

    public bool HasWords => contents.Text.Length > 0;

    public void Set(string text) => TFUtil.SetUiText(contents, text);

    public void Hide() => contents.Text = "";

    /// <summary>As near to the middle of something as the edges of the screen allow.</summary>
    /// <param name="bottom">Where its lower edge may be, from above.</param>
    public void Stand(float middle, float bottom)
    {
        var half = mine.Area.Width / 2;
        var wide = World.ScreenSize.X / World.Interface.Scale;
        mine.At(Math.Clamp(middle - half, Look.Margin, Math.Max(Look.Margin, wide - Look.Margin - half * 2)), bottom - High, 0, High);
    }
}
