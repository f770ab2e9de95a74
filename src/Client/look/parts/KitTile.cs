namespace Foothold.Client;

/// <summary>A piece of equipment, a supply or a reward. Its colour and its dots tell the grade.</summary>
public sealed class KitTile : Component
{
    /// <summary>For lists.</summary>
    public static readonly Template Template = new("Parts/KitTile", tile => tile.Add<KitTile>().Build());

    Surface tile = null!;
    Image picture = null!;
    Image kind = null!;
    Image worn = null!;
    Label level = null!;
    SceneObject shade = null!;
    SceneObject marked = null!;
    Column dots = null!;

    /// <summary>Only a tile that somebody asks for its button stops touches.</summary>
    public Button Button => Object.GetOrAdd<Button>();

    internal KitTile Build()
    {
        tile = this.Surface(ArmySurfaces.Tile(1), "Tile");
        picture = tile.Picture("star", 0).Fill(9, 9, 9, 12);
        shade = tile.Tint(Look.SlateLow.Fade(.62f), 15).Object;
        kind = tile.Picture("star", 36).Named("Kind").Hang(0, 1, 36, 36, 6, -6);
        var tag = tile.Surface(Recipes.Tag(), "Level").Hang(0, 0, 0, 30, 6, 6);
        tag.Object.Add<Row>(row => row.Padding = new(9, 0));
        level = tag.Text("", Look.OnDark(Look.Small, Weight.Heavy));
        dots = tile.Column(1.5f, name: "Grade").Hang(1, 0, 15, 0, -6, 9);
        for (var i = 0; i < 4; i++)
            dots.Picture("dot", 15);
        worn = tile.Picture("check", 42).Named("Worn").Hang(1, 1, 42, 42, 6, 6);
        marked = tile.Picture("check", 84).Named("Marked").Hang(.5f, .5f, 84, 84).Object;
        return this;
    }

    public void Show(Kit kit)
    {
        tile.Recipe = ArmySurfaces.Tile(kit.Grade, kit.Selected);
        picture.Picture = kit.Picture;
        level.Text = LevelOf(kit);
        level.Style = level.Style.In(kit.TooMuch ? Look.BadOnDark : Look.White);
        level.Object.Parent!.Active = level.Text.Length > 0;
        shade.Active = !kit.Fits || kit.Marked;
        marked.Active = kit.Marked;
        kind.Object.Active = kit.Kind.Length > 0;
        worn.Object.Active = kit.Worn != Worn.Nowhere;
        if (kit.Kind.Length > 0)
            kind.Picture = kit.Kind;
        worn.Picture = kit.Worn == Worn.Here ? "check" : kit.Wearer;
        for (var i = 0; i < 4; i++)
            dots.Object[i].Active = i < kit.Grade;
    }

    static string LevelOf(Kit kit)
    {
        if (kit.Count.Length > 0)
            return kit.Count;
        if (kit.Level <= 0)
            return "";
        return kit.LevelSign.Length > 0 ? kit.LevelSign : $"Lv{kit.Level}";
    }
}
