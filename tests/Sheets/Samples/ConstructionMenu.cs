/*
 * Shows a full window with a scrolling list of building cards, tabs in the strip above it and the
 * number of free builders at the strip's end. The builder in Template fetches the cards from
 * Items, hands them to the list by index and only then makes the tabs, whose action needs the
 * list. Together the cards cover the cases to look at: affordable and short prices, selected, new,
 * sold out and locked.
 */
using Foothold.Stage;
using static Foothold.Sheets.Sample;

namespace Foothold.Sheets;

/// <summary>A list of cards under tabs.</summary>
static class ConstructionMenu
{
    public static readonly Template Template = new(
        "Samples/Construction",
        popup =>
        {
            popup.Dim();
            var window = popup.Case(Case.Full, Say("Construction", "Gebäude errichten", "البناء"), strip: Case.TabStrip);
            // Fetched once per popup, so that the callback and the count below use the same array.
            var items = Items();
            // The callback fills a card with the item of its index. Eleven items in five lanes
            // make three rows, the last with a single card.
            var list = window.Page.List(
                ItemCard.Template,
                (card, i) => card.Need<ItemCard>().Show(items[i], Say("NEW", "NEU", "جديد")),
                items.Length,
                378,
                lanes: 5,
                spacing: 18,
                padding: new(24)
            );
            // Leaves 21 free beside the view, which with the padding of 24 makes 45. The scroll
            // bar needs 12 + 15 = 27 of that and stands on the page, so it does not move with the
            // cards.
            list.View.Fill(right: 21);
            window.Page.ScrollBar(list.View).AtEnd(12, 15, 24, 24);
            // The action ignores which tab was chosen and just scrolls back to the start; the same
            // cards stay under all four tabs.
            var tabs = window.Strip.Tabs(
                _ => list.View.ScrollTo(Vector2.Zero),
                330,
                (Say("Economy", "Wirtschaft", "الاقتصاد"), "gold"),
                (Say("Defence", "Verteidigung", "الدفاع"), "shield"),
                (Say("Army", "Streitkräfte", "الجيش"), "helmet"),
                (Say("Decoration", "Dekoration", "الزينة"), "flag")
            );
            tabs.Selected = 1;
            tabs.Mark(2);
            var builders = window.Strip.Row().Hang(1, .5f, 360, 48, -24);
            builders.Picture("hammer");
            builders.Text(Say("1 of 3 builders free", "1 von 3 Bautrupps frei", "عامل واحد متاح من 3"), Look.OnDark(Look.Body));
        }
    );

    /// <summary>
    /// A method and not a static field, because Say and Number read the language of the current
    /// world when called. Program builds this sample in several languages within one run, and a
    /// field would keep the words of the first. Items that cannot be built have no prices and an
    /// empty time, and give a reason instead. The soft hyphen in a long German word marks where it
    /// may break.
    /// </summary>
    static Item[] Items() =>
        [
            new(
                "u-centre-4",
                Say("Cannon", "Kanone", "مدفع"),
                [Gold(45), Iron(30)],
                Say("2h 30m", "2 Std 30 Min", "2س 30د"),
                "2/5",
                Mark.Selected
            ),
            new(
                "u-watchtower",
                Say("Mortar", "Mörser", "مدفع هاون"),
                [Gold(120), Iron(85), Gas(410, true)],
                Say("8h", "8 Std", "8س"),
                "1/3"
            ),
            new(
                "u-academy",
                Say("Anti-air gun", "Flugabwehr\u00ADgeschütz", "مدفع مضاد للطائرات"),
                [Gold(160), Iron(140), Gas(60), new("titanium", Number(8000))],
                Say("12h", "12 Std", "12س"),
                "0/2",
                Mark.New
            ),
            new(
                "g-centre-2",
                Say("Radar station", "Radarstation", "محطة رادار"),
                [Gold(90), new("titanium", Number(4500))],
                Say("6h", "6 Std", "6س"),
                "0/1"
            ),
            new("wire-x", Say("Stone wall", "Steinmauer", "سور حجري"), [Iron(2)], Say("At once", "Sofort", "فوراً"), "64/100"),
            new(
                "iron-works",
                Say("Repair shop", "Reparaturwerkstatt", "ورشة إصلاح"),
                [],
                "",
                "1/1",
                Mark.SoldOut,
                Say("All built", "Alle gebaut", "تم بناء الكل")
            ),
            new(
                "u-barracks",
                Say("Fighter hangar", "Jagdflugzeughalle", "حظيرة المقاتلات"),
                [],
                "",
                "0/2",
                Mark.Locked,
                Say("Needs Headquarters level 7", "Benötigt Hauptquartier Stufe 7", "يتطلب المقر الرئيسي مستوى 7")
            ),
            new(
                "g-watchtower",
                Say("Coastal battery", "Küstenbatterie", "بطارية ساحلية"),
                [],
                "",
                "0/1",
                Mark.Locked,
                Say("Needs Headquarters level 8", "Benötigt Hauptquartier Stufe 8", "يتطلب المقر الرئيسي مستوى 8")
            ),
            new(
                "gold-mine",
                Say("Flame trap", "Flammenfalle", "فخ اللهب"),
                [],
                "",
                "0/4",
                Mark.Locked,
                Say("Needs Workshop level 3", "Benötigt Werkstatt Stufe 3", "يتطلب الورشة مستوى 3")
            ),
            new(
                "gold-storage-5",
                Say("Shield generator", "Schildgenerator", "مولد الدرع"),
                [],
                "",
                "0/1",
                Mark.Locked,
                Say("Reach the Silver league", "Erreiche die Silberliga", "صل إلى الدوري الفضي")
            ),
            new(
                "u-centre-1",
                Say("Bunker", "Bunker", "ملجأ"),
                [],
                "",
                "0/1",
                Mark.Locked,
                Say("Needs Headquarters level 9", "Benötigt Hauptquartier Stufe 9", "يتطلب المقر الرئيسي مستوى 9")
            ),
        ];

    /// <summary>
    /// Takes whole thousands: 45 becomes 45,000, written as the language does. The titanium prices
    /// are spelled out in full, as 4,500 is no whole number of thousands.
    /// </summary>
    static Price Gold(int thousands) => new("gold", Number(thousands * 1000));

    static Price Iron(int thousands) => new("iron", Number(thousands * 1000));

    /// <summary>
    /// The flag only marks the price as short; nothing here compares it with a stock. Gas(410,
    /// true) gives 410,000, marked.
    /// </summary>
    static Price Gas(int thousands, bool isShort = false) => new("gas", Number(thousands * 1000), isShort);
}
