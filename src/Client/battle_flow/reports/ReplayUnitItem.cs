namespace Foothold.Client;

/// <summary>The losses of one kind of unit.</summary>
public sealed class ReplayUnitItem : Component
{
    public const float Width = 84;
    public const float Height = 99;

    public static readonly Template Template = new(
        "UI_2/ReplayUnitItem_r",
        root => root.GetOrAdd<Box>().Object.Add<ReplayUnitItem>().Build()
    )
    {
        Sample = root => root.Require<ReplayUnitItem>().Show(0, 18),
    };

    Surface face = null!;
    Label count = null!;

    void Build()
    {
        Object.Require<Box>().Sized(Width, Height);
        face = this.Face("helmet", size: 69).AnchorAt(.5f, 1, 69, 69);
        count = this.Surface(Recipes.Tag(), "Tag")
            .AnchorAt(.5f, 0, 54, 33, 0, 3)
            .Text("", Theme.OnDark(Theme.Small, Weight.Heavy), Align.Center)
            .Fill();
    }

    void Show(int unit, int lost)
    {
        face.Recipe = Recipes.Face(qz_imagepreloader.GetSprite(SpecUnit.GetSpecWithId(unit).icon ?? ""), Theme.PaperEdge, false);
        count.Text = TFUtil.NumberFormat(lost);
    }

    /// <summary>Shows the losses of each kind of unit, in the order of the report's list.</summary>
    /// <param name="losses">A JSON text: [{"id":0,"dead":18}].</param>
    public static void Fill(SceneObject grid, string losses)
    {
        var kinds = new Dictionary<int, int>();
        var shown = 0;
        foreach (var squad in Json.TryParse(losses) ?? Json.NewArray())
            kinds[squad["id"].Int] = kinds.GetValueOrDefault(squad["id"].Int) + squad.Fallen;
        foreach (var (unit, lost) in kinds)
        {
            var item = shown < grid.Children.Count ? grid[shown] : qz_bundlemanager.GetSafePrefab("UI_2/ReplayUnitItem_r")!.Make(grid);
            item.Active = true;
            item.Require<ReplayUnitItem>().Show(unit, lost);
            shown++;
        }
        for (; shown < grid.Children.Count; shown++)
            grid[shown].Active = false;
    }
}
