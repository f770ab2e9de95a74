/*
 * Draws one tall sheet, 1920 wide, that shows the interface parts side by side in their different
 * states. The builder in Template lays out panels from top to bottom and hands the box inside a
 * panel to a Build method, which places its parts by fixed numbers. Little flows by itself, so a
 * panel that grows means shifting those below it, and Height, by hand. The ranking list brings its
 * own row component, which Build sets up once and Show then fills by index.
 */
using Foothold.Stage;

namespace Foothold.Sheets;

/// <summary>Every part in every state.</summary>
static class AllParts
{
    /// <summary>
    /// The last panel starts at 2424 and is 468 high; a margin of 24 makes 2916. Program gives the
    /// stand this height for this sample alone, in place of 1080.
    /// </summary>
    public const float Height = 2916;
    static readonly Coat Grey = new(Look.SlateHigh, Look.Slate, Look.SlateLow, Look.SlateDeep, Look.Brass, Look.BrassLow, "star");
    /// <summary>
    /// The index is the column in BuildKeys, so the order must match the words in that panel's
    /// title.
    /// </summary>
    static readonly State[] states = [State.Normal, State.Hover, State.Pressed, State.Disabled];

    // csharpier-ignore
    static readonly string[] icons =
    [
        "gold", "iron", "gas", "titanium", "gem", "hammer", "sword", "battle", "ship", "plane", "mail", "chat", "trophy",
        "gear", "shield", "clock", "people", "shop", "quests", "helmet", "info", "up", "speed", "star", "lock", "medal",
        "flag", "barrage", "medkit", "smoke", "flare", "energy", "xp", "heart", "target", "home", "plus", "check", "cross",
        "next", "send", "sound", "globe", "screen", "note", "bell", "moon",
    ];

    public static readonly Template Template = new(
        "Samples/AllParts",
        sheet =>
        {
            sheet.Tint(Look.PaperLow);
            BuildKeys(Panel(sheet, 24, 24, 1128, 696, "Keys: normal, hover, pressed, disabled"));
            BuildInputs(Panel(sheet, 1176, 24, 720, 696, "Inputs"));
            BuildCards(Panel(sheet, 24, 744, 1872, 498, "Item cards: normal, hover, selected, new, locked, sold out"));
            BuildAmounts(Panel(sheet, 24, 1266, 924, 558, "Amounts"));
            // Not a Panel: the marks for buildings are shown on grass, and without heading and
            // inset the positions in BuildField count from the corner of the surface itself.
            BuildField(
                sheet
                    .Surface(Recipe.Of(0, static (c, r, _) => c.Fill(r, 18, Look.Down(r, Look.GrassHigh, Look.GrassLow))))
                    .At(972, 1266, 924, 558)
            );
            BuildWindows(sheet);
            BuildPictures(Panel(sheet, 24, 2424, 1872, 468, "Icons and portraits"));
        }
    );

    /// <summary>
    /// Returns the group inside the panel, not the panel. Children therefore count from 24 in and
    /// 66 down, below the heading, and have 48 less width and 90 less height: 1128 by 696 leaves
    /// 1080 by 606.
    /// </summary>
    static Box Panel(SceneObject sheet, float left, float top, float width, float height, string title)
    {
        var panel = sheet.Surface(Recipes.Sheet(), title).At(left, top, width, height);
        panel.Heading(title).AtTop(18, 30, 24, 24);
        return panel.Group().Fill(24, 66, 24, 24);
    }

    /// <summary>
    /// The variable top walks down the panel by the height of a row and a gap of 21: 72 + 21 = 93,
    /// then 96 + 21 = 117.
    /// </summary>
    static void BuildKeys(Box panel)
    {
        var top = 6f;
        foreach (
            var (name, paint) in new[]
            {
                ("Upgrade", Look.Amber),
                ("Return home", Look.Green),
                ("Cancel", Look.Steel),
                ("Retreat", Look.Red),
            }
        )
        {
            for (var i = 0; i < 4; i++)
                panel.Key(name, paint, size: 27).At(i * 273, top, 255, 72).ShownAs = states[i];
            top += 93;
        }
        for (var i = 0; i < 4; i++)
            panel.SmallPriceKey("Instant", "486").At(i * 273, top, 255, 96).ShownAs = states[i];
        top += 117;
        for (var i = 0; i < 4; i++)
        {
            var key = panel.IconKey("hammer", "Build", Look.Amber).At(i * 138, top, 120, 120);
            key.ShownAs = states[i];
            if (i == 0)
                key.Badge("2");
        }
        // Stops at three, so the close key is not shown disabled.
        for (var i = 0; i < 3; i++)
            panel.CloseKey().At(564 + i * 96, top + 12, 72, 72).ShownAs = states[i];
        panel.IconKey("mail", "", Look.Steel).At(873, top, 90, 90).Badge("3");
        panel.IconKey("chat", "", Look.Field).At(981, top, 90, 90).Badge("12");
    }

    static void BuildInputs(Box panel)
    {
        panel.Switch(true).At(3, 9, 96, 48);
        panel.Switch(false).At(135, 9, 96, 48);
        panel.Switch(true).At(267, 9, 96, 48).Interactable = false;
        panel.Slider(.6f).At(408, 6, 240, 54);
        panel.Entry("Search a clan", "people").At(3, 93, 321, 66);
        var entry = panel.Entry("").At(348, 93, 321, 66);
        entry.Text = "Harper";
        entry.Focus();
        var tabbed = panel.Surface(Recipes.Flat(Look.Primer.Main, 18), "Tabbed").Fill(0, 186);
        tabbed.Surface(Recipes.Sheet()).Fill(18, 87, 18, 18);
        // The tabs begin at 15 and are 72 high, so they end at 87, just where the sheet begins.
        // Without an action they change nothing below.
        tabbed.Tabs(null, 195, ("Army", "helmet"), ("Ships", "ship"), ("Planes", "plane")).AtTop(15, 72, 27, 0).Mark(1);
        var names = new[] { ("pilot", "Samira", "2,140"), ("officer", "Harper (you)", "2,096"), ("marshal", "Falk", "2,051") };
        // Three players fill 300 rows by turns, enough to scroll. Index 4 becomes rank 8 and takes
        // names[4 % 3], which is Harper.
        var list = tabbed
            .Group()
            .Fill(18, 87, 18, 18)
            .List(row, (one, i) => one.Need<Ranking>().Show(i + 4, names[i % 3]), 300, 78, spacing: 15, padding: new(15, 18, 45, 18));
        // The bar hangs on the parent of the view, beside the list, and so does not scroll away
        // with the rows. The padding of 45 leaves room for it, as it takes 15 + 15 = 30.
        list.View.Object.Parent!.ScrollBar(list.View).AtEnd(15, 15, 18, 18);
    }

    static readonly Template row = new("Samples/Ranking", row => row.Add<Ranking>().Build());

    /// <summary>A player in a ranking.</summary>
    sealed class Ranking : Component
    {
        Label place = null!;
        Label name = null!;
        Label score = null!;
        Surface card = null!;
        Surface face = null!;

        /// <summary>
        /// Must run before Show, as it sets the fields that start out null; the row template sees
        /// to that. The order of the calls is the order in the row. The name takes the width left
        /// over, while place and score have fixed widths, so the columns line up from row to row.
        /// </summary>
        public void Build()
        {
            card = Object.Add<Surface>();
            Object.Add<Row>(row =>
            {
                row.Spacing = 15;
                row.Padding = new(18, 0);
            });
            place = this.Text("", Look.OnPaper(Look.Strong, Weight.Heavy), Align.Center).Wide(45);
            face = this.Face("pilot", size: 54);
            name = this.Text("", Look.OnPaper(Look.Body, Weight.Bold)).Growing();
            this.Picture("trophy", 42);
            score = this.Text("", Look.OnPaper(Look.Body, Weight.Heavy), Align.End).Wide(84);
        }

        /// <summary>
        /// Sets again whatever depends on the player, the card's look included, so nothing of an
        /// earlier player remains. The player's own row is known only by the ending "(you)" of the
        /// name.
        /// </summary>
        public void Show(int rank, (string Face, string Name, string Score) who)
        {
            card.Recipe = who.Name.EndsWith("(you)", StringComparison.Ordinal) ? Recipes.OwnRow() : Recipes.Card();
            face.Recipe = Recipes.Face(World.Interface.Pictures[who.Face], Look.PaperEdge);
            place.Text = rank.ToString();
            name.Text = who.Name;
            score.Text = who.Score;
        }
    }

    static void BuildCards(Box panel)
    {
        Price[] prices = [new("gold", "45,000"), new("iron", "30,000"), new("gas", "9,000", IsShort: true)];
        Item[] items =
        [
            new("u-command-centre-4", "Cannon", prices, "2h 30m", "2/5"),
            new("u-watchtower", "Mortar", prices, "8h", "1/3"),
            new("u-academy", "Anti-air gun", prices, "12h", "0/2", Mark.Selected),
            new("g-command-centre-2", "Radar station", prices, "6h", "0/1", Mark.New),
            new("u-barracks-yard", "Hangar", [], "", "0/2", Mark.Locked, "Needs Headquarters level 7"),
            new("iron-works", "Repair shop", [], "", "1/1", Mark.SoldOut, "All built"),
        ];
        for (var i = 0; i < items.Length; i++)
        {
            var card = panel.ItemCard().At(3 + i * 306, 12, 288, 378);
            card.Show(items[i], "NEW");
            // Hover is no Mark of the item but a state of the card's button, so it is set apart,
            // on the second card as the panel's title says.
            if (i == 1)
                card.Button.ShownAs = State.Hover;
        }
    }

    static void BuildAmounts(Box panel)
    {
        panel.Stat("heart", "Hit points", "8,400", "9,800", .6f, .7f).At(0, 3, 423, 60);
        panel.Stat("people", "Landing craft", "6", part: .75f).At(453, 3, 423, 60);
        panel.Cost("gold", "850,000").At(0, 87, 276, 78);
        panel.Cost("gas", "410,000", "14,000 short").At(300, 87, 276, 78);
        panel.Cost("titanium", "24,000").At(600, 87, 276, 78);
        panel.Progress(.62f, Look.FillGood, "1h 24m left", stripes: true, size: Look.Body).At(3, 195, 420, 36);
        panel.Progress(.35f, Look.FillXp, "3,500 / 10,000", size: Look.Body).At(453, 195, 420, 36);
        panel.Counter("gold").At(0, 261, 270, 60).Show("1,284,500", .72f);
        panel.Counter("gas").At(303, 261, 270, 60).Show("396,000", 1);
        panel.Counter("gem", () => { }).At(606, 261, 270, 60).Show("1,460");
        panel.Stars(2).At(0, 366, 168, 54);
        panel.Stars(3, 5, 30, 0).At(201, 378, 150, 30);
        // Hang counts upwards from the top edge here, so -375 lies below it, where At would take
        // 375.
        foreach (var (x, text, colour) in new[] { (405f, "3", Look.FillBad), (465f, "27", Look.Level), (525f, "!", Look.FillBad) })
            panel.Badge(text, colour).Object.Need<Box>().Hang(0, 1, 0, 36, x - 18, -375);
        panel.Emblem(Look.Primer).At(621, 348, 108, 108);
        panel.Emblem(Grey).At(753, 348, 108, 108);
    }

    /// <summary>
    /// The marks are placed by hand over the middle of their pictures. A picture starts at x - 6
    /// and is 170 wide, so its middle is about x + 78: 159, 363, 567 and 771. The bubble, for one,
    /// has its middle at 117 + 42 = 159. Whoever changes the start of 81 or the step of 204 must
    /// move the marks too.
    /// </summary>
    static void BuildField(Surface field)
    {
        var x = 81f;
        foreach (var name in new[] { "gold-vault-5", "u-barracks-yard", "iron-works", "u-centre-1" })
        {
            field.Picture(name, 170).At(x - 6, 240, 170, 170);
            x += 204;
        }
        field.Bubble("gold").At(117, 192, 84, 105);
        field.UpgradeSign().At(336, 243, 54, 54);
        field.Countdown("1h 24m", .62f).At(492, 234, 150, 60);
        field.Health(.38f, .5f).At(723, 282, 96, 12);
        field.Tip("Builders", "Free builders can start work at once.", 270).Object.Need<Box>().Position = new(-237, 393);
        field.NameTag("Barracks", "Level 4").Object.Need<Box>().Position = new(216, 51);
    }

    static void BuildWindows(SceneObject sheet)
    {
        // The sizes in these words are only text: both windows are drawn at 924 by 504.
        Add(24, Look.Primer, "Small 840 × 480", "A question with at most two answers.");
        Add(972, Grey, "Medium 1260 × 888", "The same case in another coat. Full-screen lists take 1824 × 1008.");

        void Add(float left, Coat coat, string title, string text)
        {
            var window = sheet.Case(new(924, 504), title, coat: coat).At(left, 1872, 924, 504);
            window.Page.Text(text, Look.OnPaper(Look.Strong), Align.Center, Wrap.Words).AtTop(48, 90, 75, 75);
            var keys = window.Page.Row(18).AtBottom(24, 90, 24, 24);
            keys.Key("Cancel", Look.Steel).Growing().High(90);
            keys.Key("OK", Look.Amber).Growing().High(90);
        }
    }

    static void BuildPictures(Box panel)
    {
        // Twenty icons of 78 with gaps of 12 take 1788 of the 1824 inside the panel, so the 47
        // icons fill three rows. More than 60 would start a fourth row, which would run into the
        // faces that begin 288 down.
        var grid = panel.Grid(78, 78, 12, 20).Fill();
        foreach (var name in icons)
            grid.Picture(name, 78);
        var faces = panel.Row(21).AtBottom(6, 84, 6);
        // csharpier-ignore
        foreach (
            var name in new[]
            {
                "rifleman", "gunner", "grenadier", "medic", "engineer", "pilot", "officer", "guard", "marshal", "tank",
                "truck", "plane",
            }
        )
            faces.Face(name, name is "guard" or "marshal" ? Grey.High : Look.Brass);
        foreach (var name in (string[])["u-rifleman", "u-heavy-tank", "g-rifleman"])
            faces.Face(name, Look.Brass);
    }
}
