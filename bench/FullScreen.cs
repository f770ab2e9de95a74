using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Bench;

/// <summary>A window with more elements than any in the game: buttons, prices, bars and texts.</summary>
sealed class FullScreen : IDisposable
{
    readonly World world = new();
    readonly Screen screen;
    readonly Action<SKCanvas> draw;
    readonly Canvas canvas;
    readonly ScrollView list;
    float scrollStep = 7;

    public FullScreen(Screen screen)
    {
        this.screen = screen;
        draw = world.Draw;
        world.ScreenSize = new(screen.Width, screen.Height);
        // The icons are those of the game
        Game.Register(world);
        canvas = new SceneObject("Canvas").Add<Canvas>();
        var page = canvas.Window(Window.Full, "Everything", () => { }, dim: 0).Page;
        list = page.Scroll().Fill(24, 18, 24, 18);
        var cells = list.Content.Object.Add<Grid>();
        cells.Cell = new(138, 30);
        cells.Spacing = new(6);
        cells.Columns = 12;
        for (var i = 0; i < Parts / 5 + 12; i++)
        {
            cells.Button("Upgrade", Theme.Amber, size: Theme.Tiny);
            cells.Button("Cancel", Theme.Steel, size: Theme.Tiny);
            cells.Cost("gold", "850,000");
            cells.Progress(.6f, Theme.FillXp, "3,500 / 10,000");
            cells.Text("Hit points", Theme.OnPaper(Theme.Body));
        }
    }

    /// <summary>The number of elements in view at the same time.</summary>
    public const int Parts = 300;

    public void Frame()
    {
        world.Advance(1 / 30.0);
        screen.Draw(draw);
    }

    /// <summary>Opens another window. None of its surfaces has been painted before.</summary>
    public void Open()
    {
        var page = canvas.Window(Window.Medium, "Northern Guard", () => { }, colours: Nations.Galdria, dim: 0).Page;
        var cards = page.Grid(276, 378, 18, 4).Fill(24, 24, 24, 24);
        string[] icons = ["gold", "iron", "gas", "titanium", "gem", "hammer", "sword", "battle"];
        for (var i = 0; i < icons.Length; i++)
            cards.ItemCard().Show(new(icons[i], "Item", [new("gold", "45,000")], "8h", "1/3", (Mark)(i % 5), "Needs level 7"), "NEW");
        page.Button("OK", Theme.Green).AtBottom(24, 90, 24, 24);
    }

    public void Scroll()
    {
        if (list.Offset.Y + scrollStep < 0 || list.Offset.Y + scrollStep > list.Range.Y)
            scrollStep = -scrollStep;
        list.Offset += new Vector2(0, scrollStep);
        Frame();
    }

    public void Dispose() => world.Dispose();
}
