/*
 * Shows one building's upgrade in a medium window: model and levels on one side, changing values
 * on the other, then unlocks, costs and two keys. The builder in Template sets the places of these
 * blocks, and the Build methods fill them. The upper blocks are measured from the top of the page
 * and the lower two from its bottom, so a change in the window's height alters only the space
 * between them.
 */
using Foothold.Stage;
using static Foothold.Sheets.Sample;

namespace Foothold.Sheets;

/// <summary>One thing in detail: what it is, what it becomes, and what that costs.</summary>
static class UpgradeWindow
{
    public static readonly Template Template = new(
        "Samples/Upgrade",
        popup =>
        {
            popup.Dim();
            var page = popup.Case(Case.Medium, Say("Headquarters", "Hauptquartier", "المقر الرئيسي")).Page.Group().Fill(24, 24, 24, 24);
            // Model and stats are both 342 high. The stats begin at 444, which leaves 36 beside
            // the model's 408, and the heading follows 24 below, at 366.
            BuildModel(page.Group("Model").At(0, 0, 408, 342));
            BuildStats(page.Column(10.5f, name: "Stats").AtTop(0, 342, 444));
            page.Heading(Say("Level 7 unlocks", "Stufe 7 schaltet frei", "المستوى 7 يفتح")).AtTop(366, 30);
            BuildUnlocks(page.Row(18, name: "Unlocks").AtTop(408, 96));
            // Stands 120 above the bottom: the keys take 99, and 21 remain as a gap.
            BuildCosts(page.Row(18, name: "Costs").AtBottom(120, 78));
            var keys = page.Row(18, name: "Keys").AtBottom(0, 99);
            keys.PriceKey(Say("Finish at once", "Sofort fertigstellen", "إنهاء فوري"), "486").Growing().High(99);
            keys.PriceKey(Say("Upgrade", "Ausbauen", "ترقية"), Say("1d 6h", "1 T 6 Std", "1ي 6س"), currency: "clock", enamel: Look.Amber)
                .Growing()
                .High(99);
        }
    );

    static void BuildModel(Box model)
    {
        // Keeps 66 free at the bottom for the plate, which is 51 high, and a gap of 15.
        model.Scene("u-centre-3").Fill(3, 3, 3, 66);
        var plate = model.Tint(Look.Slate, 12).AtBottom(0, 51);
        plate.Object.Add<Row>(row =>
        {
            row.Spacing = 18;
            row.Along = Align.Center;
        });
        plate.Text(Say("Level 6", "Stufe 6", "المستوى 6"), Look.OnDark(Look.Body));
        plate.Picture("next", 30);
        plate.Text(Say("Level 7", "Stufe 7", "المستوى 7"), Look.OnDark(Look.Body, Weight.Heavy).In(Look.GoodOnDark));
    }

    /// <summary>
    /// Five lines with four gaps of 10.5 share a height of 342, which gives (342 - 42) / 5 = 60 for
    /// a line. A sixth would not fit at that height. Short forms such as 1.5M are spelled out per
    /// language, since Number is given whole values only.
    /// </summary>
    static void BuildStats(Column stats)
    {
        stats.Stat("heart", Say("Hit points", "Trefferpunkte", "نقاط الصمود"), Number(8400), Number(9800), .60f, .70f);
        stats.Stat(
            "gold",
            Say("Gold storage", "Goldlagerkapazität", "سعة مخزن الذهب"),
            Say("1.5M", "1,5M", "1.5M"),
            Say("2.0M", "2,0M", "2.0M"),
            .5f,
            .66f
        );
        stats.Stat(
            "iron",
            Say("Iron storage", "Eisenlagerkapazität", "سعة مخزن الحديد"),
            Say("1.2M", "1,2M", "1.2M"),
            Say("1.6M", "1,6M", "1.6M"),
            .45f,
            .6f
        );
        stats.Stat("shield", Say("Defence buildings", "Verteidigungsgebäude", "مباني الدفاع"), "14", "17", .56f, .68f);
        // Has no second value, so its share must be passed by name.
        stats.Stat("people", Say("Landing craft", "Landungsboote", "زوارق الإنزال"), "6", part: .75f);
    }

    static void BuildUnlocks(Row unlocks)
    {
        Add("u-watchtower", "+1", Say("Mortar", "Mörser", "مدفع هاون"));
        Add("gold-storage-5", "+1", Say("Anti-air gun", "Flugabwehr\u00ADgeschütz", "مدفع مضاد للطائرات"));
        Add("iron-works", Say("New", "Neu", "جديد"), Say("Titanium works", "Titanhütte", "مصنع التيتانيوم"));
        Add("wire-x", "+25", Say("Walls", "Mauern", "أسوار"));

        // The picture takes 9 + 78 + 9 = 96, the full height of the card, and the words begin at
        // 102. A long name may wrap, as in the German Flugabwehrgeschütz with its soft hyphen.
        void Add(string picture, string count, string name)
        {
            var card = unlocks.Surface(Recipes.Card()).Growing().High(96);
            card.Scene(picture).At(9, 9, 78, 78);
            card.Text(count, Look.OnPaper(Look.Strong, Weight.Heavy).In(Look.Good)).AtTop(6, 42, 102, 12);
            card.Text(name, Look.OnPaper(Look.Small, Weight.Bold), wrap: Wrap.Twice).AtTop(45, 45, 102, 12);
        }
    }

    /// <summary>
    /// The four costs share the row evenly. Only gas passes a note on what is missing, to show that
    /// case beside the plain ones.
    /// </summary>
    static void BuildCosts(Row costs)
    {
        costs.Cost("gold", Number(850_000)).Growing();
        costs.Cost("iron", Number(620_000)).Growing();
        costs.Cost("gas", Number(410_000), Say("14,000 short", "14.000 fehlen", "ينقص 14,000")).Growing();
        costs.Cost("titanium", Number(24_000)).Growing();
    }
}
