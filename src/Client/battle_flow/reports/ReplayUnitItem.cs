namespace Foothold.Client;

/// <summary>The losses of one kind of unit.</summary>
public sealed class ReplayUnitItem : Component
{
    public const float Width = 84;
    public const float Height = 99;
    const float TagWidth = 54;

    public static readonly Template Template = new(
        "UI_2/ReplayUnitItem_r",
        root => root.GetOrAdd<Box>().Object.Add<ReplayUnitItem>().Build()
    )
    {
        Sample = root => root.Require<ReplayUnitItem>().Show(0, 18),
    };

    Surface face = null!;
    Surface tag = null!;
    Label count = null!;
    string name = "";

    void Build()
    {
        face = this.Face("helmet", size: 69).AnchorAt(.5f, 1, 69, 69).Hint(() => name);
        tag = this.Surface(Recipes.Tag(), "Tag");
        count = tag.Text("", Theme.OnDark(Theme.Small, Weight.Heavy), Align.Center).Fill();
        SetWidth(Width);
    }

    /// <summary>Changes the width of the item. In a narrow one, the picture overlaps the next one, but the number doesn't.</summary>
    void SetWidth(float width)
    {
        Object.Require<Box>().Sized(width, Height);
        tag.AnchorAt(.5f, 0, Math.Min(TagWidth, width - 3), 30, 0, 3);
    }

    void Show(int unit, int lost)
    {
        var row = SpecUnit.GetSpecWithId(unit);
        name = Lang.Get(row.name);
        face.Recipe = Recipes.Face(qz_imagepreloader.GetSprite(row.icon ?? ""), Theme.PaperEdge);
        count.Text = TFUtil.NumberFormat(lost);
    }

    /// <summary>Shows the losses of each kind of unit, in the order of the report's list.</summary>
    /// <param name="losses">A JSON text: [{"id":0,"dead":18}].</param>
    /// <param name="room">The width that all of them share. If it is too little, their pictures overlap.</param>
    public static void Fill(SceneObject grid, string losses, float room = float.PositiveInfinity)
    {
        var kinds = new Dictionary<int, int>();
        var shown = 0;
        foreach (var squad in Json.TryParse(losses) ?? Json.NewArray())
            kinds[squad["id"].Int] = kinds.GetValueOrDefault(squad["id"].Int) + squad.Fallen;
        foreach (var (unit, lost) in kinds)
        {
            var place = shown < grid.Children.Count ? grid[shown] : qz_bundlemanager.GetSafePrefab("UI_2/ReplayUnitItem_r")!.Make(grid);
            place.Active = true;
            var item = place.Require<ReplayUnitItem>();
            item.Show(unit, lost);
            item.SetWidth(Math.Min(Width, room / kinds.Count));
            shown++;
        }
        for (; shown < grid.Children.Count; shown++)
            grid[shown].Active = false;
    }
}
