namespace Foothold.Client.pell;

/// <summary>A tip in one line, at the lower edge of a screen.</summary>
sealed class TipStrip : Component
{
    const float Height = 90;

    public static readonly Template Template = new("Tips/Strip", root => root.OnCanvas(Screens.News).Add<TipStrip>().Build());

    void Build()
    {
        var plate = this.Plate("Tip", 0).AtBottom(0, Height);
        plate.Picture("info", 60).AnchorAt(0, .5f, 60, 60, 30);
        plate.Text(Lang.Get(SceneMng.AnyTip(World)), Theme.OnDark(Theme.Strong), Align.Center, Wrap.Twice).Fill(108, 6, 108, 6);
    }
}
