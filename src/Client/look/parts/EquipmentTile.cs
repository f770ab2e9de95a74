namespace Foothold.Client;

/// <summary>The tile of a piece of equipment, a supply or a reward. Its colour and its dots show the grade.</summary>
public sealed class EquipmentTile : Component
{
    /// <summary>The tile as a template, for lists.</summary>
    public static readonly Template Template = new("Parts/KitTile", tile => tile.Add<EquipmentTile>().Build());

    Surface tile = null!;
    EquipmentTileState shown = null!;
    Image picture = null!;
    Image kind = null!;
    Image worn = null!;
    Label level = null!;
    SceneObject shade = null!;
    SceneObject marked = null!;
    Column dots = null!;
    Row foot = null!;

    /// <summary>Creates a button on first use; without one, the tile lets touches through.</summary>
    public Button Button => Object.GetOrAdd<Button>();

    internal EquipmentTile Build()
    {
        tile = this.Surface(ArmySurfaces.Tile(1), "Tile");
        picture = tile.Picture("star", 0).Fill(9, 9, 9, 12).Hint(() => shown.Name);
        shade = tile.Tint(Theme.SlateLow.Fade(.62f), 15).Object;
        kind = tile.Picture("star", 36).Named("Kind").AnchorAt(0, 1, 36, 36, 6, -6);
        foot = tile.Row(0, name: "Foot");
        var tag = foot.Surface(Recipes.Tag(), "Level").Sized(0, 30);
        tag.AsRow(padding: new(6, 0));
        level = tag.Text("", Theme.OnDark(Theme.Small, Weight.Heavy));
        dots = tile.Column(1.5f, name: "Grade").AnchorAt(1, 0, 15, 0, -6, 9);
        for (var i = 0; i < 4; i++)
            dots.Picture("dot", 15);
        worn = tile.Picture("check", 42).Named("Worn").AnchorAt(1, 1, 42, 42, 6, 6);
        marked = tile.Picture("check", 84).Named("Marked").AnchorAt(.5f, .5f, 84, 84).Object;
        return this;
    }

    public void Show(EquipmentTileState state)
    {
        shown = state;
        tile.Recipe = ArmySurfaces.Tile(state.Grade, state.Selected || state.Marked);
        picture.Picture = state.Picture;
        level.Text = LevelOf(state);
        level.Style = level.Style.In(state.TooMuch ? Theme.BadOnDark : Theme.White);
        level.Object.Parent!.Active = level.Text.Length > 0;
        shade.Active = !state.Fits;
        marked.Active = state.Marked;
        kind.Object.Active = state.Kind.Length > 0;
        worn.Object.Active = state.Worn != Worn.Nowhere;
        if (state.Kind.Length > 0)
            kind.Picture = state.Kind;
        worn.Picture = state.Worn == Worn.Here ? "check" : state.Wearer;
        for (var i = 0; i < 4; i++)
            dots.Object[i].Active = i < state.Grade;
        // A long text becomes smaller instead of reaching the dots
        foot.AtBottom(6, 30, 6, state.Grade > 0 ? 21 : 3);
    }

    static string LevelOf(EquipmentTileState state)
    {
        if (state.Count.Length > 0)
            return state.Count;
        if (state.Level <= 0)
            return "";
        return state.LevelSign.Length > 0 ? state.LevelSign : $"Lv{state.Level}";
    }
}
