namespace Foothold.Client;

/// <summary>One shelf: its name, how long its offers last, and what is on it.</summary>
public sealed partial class grouplayoutrefresh : Component
{
    public Label groupTitle = null!;
    public Label groupTimeLeft = null!;
    public Row grid = null!;
    SceneObject left = null!;

    internal void Build(string title, float height)
    {
        var head = this.Row(15, name: "Head").AtTop(0, 39, 3, 3);
        groupTitle = head.Text(title, Theme.OnPaper(Theme.Strong, Weight.Heavy));
        var time = head.Surface(Recipes.Tag(), "Left").Sized(0, 36);
        time.AsRow(6, new(9, 0, 12, 0));
        time.Picture("clock", 27);
        groupTimeLeft = time.Text("", Theme.OnDark(Theme.Small));
        left = time.Object;
        left.Active = false;
        head.Tint(Theme.PaperEdge, 1).Growing().Height(3);
        grid = this.Row(12, name: "Shelf").AtTop(51, height);
    }

    /// <summary>Explains an empty shelf: the player needs nothing more from it.</summary>
    internal void ShowHighestLevel()
    {
        grid.Picture("medal", 66);
        grid.Text(Lang.Get("ui_max_level"), Theme.OnPaper(Theme.Strong, Weight.Heavy));
    }

    public void SetTimeLeft(string time)
    {
        left.Active = time.Length > 0;
        TFUtil.SetUiText(groupTimeLeft, time);
    }
}
