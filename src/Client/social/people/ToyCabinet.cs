using SkiaSharp;

namespace Foothold.Client;

/// <summary>All soldiers, vehicles or ships on shelves. Those that haven't been won yet are shadows with a name.</summary>
public sealed class ToyCabinet : Component
{
    /// <summary>The width of a shelf's places. The last one in view is cut in half, which shows that there are more.</summary>
    const float Width = 169.5f;
    const int Shelves = 3;
    const float TabsHeight = 72;

    static readonly Template cellTemplate = new("UI/Final/Illust Card", cell => cell.Add<Cell>().Build());
    static readonly SKColor shadow = Theme.Hex(0x333333);

    /// <param name="Level">0 if it hasn't been won yet.</param>
    public readonly record struct Toy(string Icon, string Name, string? Nation, int Level)
    {
        public bool IsOwned => Level > 0;
    }

    Toy[] all = [];
    RowList list = null!;
    Label owned = null!;
    Tabs kinds = null!;

    /// <summary>Raised when another kind was selected: 0 for soldiers, 1 for vehicles, 2 for ships.</summary>
    public event Action<int>? SelectionChanged;

    /// <summary>The kind shown. Setting it works like pressing its tab.</summary>
    public int Kind
    {
        get => kinds.Selected;
        set => kinds.Selected = value;
    }

    public static ToyCabinet Put(Component parent, float height)
    {
        var back = parent.Surface(PeopleSurfaces.Cabinet(), "Cabinet").At(639, 15 + TabsHeight, 1125, height - TabsHeight);
        var cabinet = back.Object.Add<ToyCabinet>();
        var strip = parent.Group("Kinds").At(639, 15, 1125, TabsHeight);
        cabinet.kinds = strip.Tabs(
            kind => cabinet.SelectionChanged?.Invoke(kind),
            228,
            (Lang.Get("ui_army_infantry"), "helmet"),
            (Lang.Get("ui_btn_vehicles"), "tank"),
            (Lang.Get("ui_btn_ships"), "ship")
        );
        cabinet.kinds.Fill(12);
        cabinet.owned = strip.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy).In(Theme.InkSoft), Align.End).Fill(700, 0, 12, 6);
        var view = back.Scroll(vertical: false).Fill(12, 12, 12, 12);
        cabinet.list = view.Object[0]
            .Add<RowList>(rows =>
            {
                rows.Template = cellTemplate;
                rows.Show = (cell, i) => cell.Require<Cell>().Show(cabinet.all[i]);
                rows.Cell = new(Width, (height - TabsHeight - 24) / Shelves);
                rows.Lanes = Shelves;
            });
        return cabinet;
    }

    /// <summary>Shows different toys, from the first one on.</summary>
    public void Show(IEnumerable<Toy> toys)
    {
        Refresh(toys);
        list.View.Offset = Vector2.Zero;
    }

    /// <summary>Shows the same toys, with newer data.</summary>
    public void Refresh(IEnumerable<Toy> toys)
    {
        all = [.. toys];
        list.Count = all.Length;
        list.ShowAgain();
        owned.Text =
            all.Length > 0 ? TFUtil.OutOf(all.Count(toy => toy.IsOwned), all.Length) : Lang.Get("error_not_supported_this_version");
    }

    sealed class Cell : Component
    {
        Image icon = null!;
        Image flag = null!;
        Label name = null!;
        Surface plate = null!;

        public void Build()
        {
            this.Surface(PeopleSurfaces.Shelf(), "Shelf").AtBottom(0, 57);
            icon = this.Picture("info", 177).AnchorAt(.5f, 0, 177, 177, 0, 33);
            plate = this.Surface(PeopleSurfaces.NamePlate(), "Plate").AtBottom(6, 45, 7, 7);
            name = plate.Text("", Theme.OnPaper(Theme.Tiny, Weight.Bold), Align.Center, Wrap.Twice).Fill(6, 0, 6, 0);
            flag = this.Picture("flag-u", 33).AnchorAt(0, 1, 33, 33, 9, -12);
        }

        public void Show(Toy toy)
        {
            icon.Picture = toy.Icon;
            icon.Colour = toy.IsOwned ? SKColors.White : shadow;
            name.Text = toy.Name;
            plate.Recipe = PeopleSurfaces.NamePlate(!toy.IsOwned);
            name.Style = name.Style.In(toy.IsOwned ? Theme.Ink : Theme.Cream.Fade(.7f));
            flag.Picture = toy.Nation?.Contains('U') == true ? "flag-u" : "flag-g";
            flag.Colour = toy.IsOwned ? SKColors.White : SKColors.White.Fade(.4f);
        }
    }
}
