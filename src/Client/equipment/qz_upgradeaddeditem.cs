namespace Foothold.Client;

/// <summary>Something that a new level opens.</summary>
public sealed class qz_upgradeaddeditem : Component
{
    public static readonly Template Template = new("UI New/AddedObjectItem", root => root.Add<qz_upgradeaddeditem>().Build()) { Sample = root => root.Need<qz_upgradeaddeditem>().SetData("u-watchtower", 2, true, 0) };

    Image icon = null!;
    Label addCount = null!, level = null!;
    SceneObject newNoti = null!;

    void Build()
    {
        Object.Add<Box>().Sized(96, 96);
        Object.Add<Surface>(surface => surface.Recipe = Recipes.Card());
        icon = this.Picture("lock", 84).Hang(.5f, .5f, 84, 84);
        addCount = this.Text("", Look.OnField(Look.Strong), Align.End).AtBottom(3, 33, 3, 6);
        level = this.Text("", Look.OnField(Look.Small), Align.Start).AtTop(3, 27, 6, 3);
        newNoti = this.Badge("!").Object;
    }

    public void SetData(string iconsprite, int addCount, bool notiNew, int level)
    {
        icon.Picture = iconsprite;
        (this.addCount.Object.Active, this.addCount.Text) = (addCount > 0, $"+{addCount}");
        newNoti.Active = notiNew;
        (this.level.Object.Active, this.level.Text) = (level > 0, $"Lv {level}");
    }
}
