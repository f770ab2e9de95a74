namespace Foothold.Client;

/// <summary>A small tile for a type of building that the selected one can be converted to: just its picture.</summary>
public sealed class qz_wpnchangeItem : Component
{
    public static readonly Template Template = new("UI_2/ChangeWeaponItem", root => root.Add<qz_wpnchangeItem>().Build())
    {
        Sample = root => root.Require<qz_wpnchangeItem>().SetData(SpecBuilding.GetSpec(SpecBuilding.exType.DFB)!, null),
    };

    /// <summary>The tile that was selected last.</summary>
    public static SceneObject? _selected => World.The<UI_PopupBuildingChange>()?.SelectedTile;

    Surface image = null!;
    SpecBuilding.Info data = null!;
    UI_PopupBuildingChange? parent;

    void Build()
    {
        Object.Add<Box>().Sized(186, 186);
        var card = this.Put<CardFace>("Card", card => card.Control = Object.Add<Button>());
        image = card.Surface(Recipes.Scene(null), "Picture").Fill(9, 9, 9, 9);
        image.IsUpright = true;
        Object.Require<Button>().Clicked += Select;
    }

    public void SetData(SpecBuilding.Info data, UI_PopupBuildingChange? parent)
    {
        this.data = data;
        this.parent = parent;
        image.Recipe = Recipes.Scene(qz_imagepreloader.GetSprite(PictureNames.Portrait(data, Math.Max(1, parent?.currentLevel ?? 1))));
    }

    public void Select()
    {
        if (parent.OrNull() is not { } window)
            return;
        window.SelectedTile = Object;
        window.SelectWeapon(data);
    }
}
