namespace Foothold.Client;

/// <summary>A tile for a building, unit or ship that a new level unlocks.</summary>
public sealed class qz_upgradeaddeditem : Component
{
    public const float Height = 78;

    public static readonly Template Template = new("UI New/AddedObjectItem", root => root.Add<qz_upgradeaddeditem>().Build())
    {
        Sample = root =>
        {
            var tile = root.Require<qz_upgradeaddeditem>();
            tile.SetData("u-watchtower", 2, true, 0);
            tile.SetName("Watchtower");
        },
    };

    Image icon = null!;
    Label addCount = null!;
    Label level = null!;
    Label targetName = null!;
    SceneObject newNoti = null!;

    void Build()
    {
        Object.Add<Box>().Sized(222, Height);
        Object.Add<Surface>(surface => surface.Recipe = Recipes.Card());
        icon = this.Picture("lock").AnchorAt(0, .5f, 63, 63, 3);
        var words = this.Column(0, along: Align.Center).Fill(69, 0, 6);
        var counts = words.Row(9);
        newNoti = counts.Text(Lang.Get("ui_new"), Theme.OnPaper(Theme.Small, Weight.Heavy).In(Theme.Good)).Object;
        addCount = counts.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy).In(Theme.Good));
        level = counts.Text("", Theme.OnPaper(Theme.Small, Weight.Bold));
        targetName = words.Text("", Theme.OnPaper(Theme.Tiny, Weight.Bold), wrap: Wrap.Twice);
    }

    public void SetData(string iconsprite, int addCount, bool notiNew, int level)
    {
        icon.Picture = iconsprite;
        this.addCount.Object.Active = addCount > 0;
        this.addCount.Text = $"+{addCount}";
        // The word "new" and a level together are wider than the tile in most languages, and what a later level unlocks is
        // new anyway
        newNoti.Active = notiNew && level == 0;
        this.level.Object.Active = level > 0;
        this.level.Text = Lang.Get("ui_new_level_sign", TFUtil.NumberFormat(level));
        this.level.Object.Parent!.Active = addCount > 0 || level > 0 || notiNew;
    }

    /// <summary>Shows the level up to which something already unlocked can now be upgraded.</summary>
    public void SetReach(int reach)
    {
        level.Text = Lang.Get("ui_level_val", TFUtil.NumberFormat(reach));
        level.Object.Active = true;
        level.Object.Parent!.Active = true;
    }

    public void SetName(string name) => TFUtil.SetUiText(targetName, name);
}
