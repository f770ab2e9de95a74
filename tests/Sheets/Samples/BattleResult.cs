/*
 * Shows the window after a won battle, with stars above it, the loot in the middle and the losses
 * below. The builder in Template dims the screen, adds the light, the window and the crown, then
 * fills the page from top to bottom through BuildLoot and BuildLosses. Words and numbers are
 * chosen for the language of the current world while the popup is built.
 */
using Foothold.Stage;
using static Foothold.Sheets.Sample;

namespace Foothold.Sheets;

/// <summary>A moment worth celebrating.</summary>
static class BattleResult
{
    public static readonly Template Template = new(
        "Samples/BattleResult",
        popup =>
        {
            popup.Dim(.6f);
            popup.Surface(Recipes.Burst(), "Light").Hang(.5f, 1, 1400, 1400, 0, 550);
            var window = popup.Case(new(1020, 780), Say("Victory", "Sieg", "نصر"), closes: false);
            // Lowers the window to make room for the crown: on a screen 1080 high its top moves
            // from 150 to 234, and the crown takes the upper 240.
            window.Object.Need<Box>().Position = new(0, -84);
            BuildCrown(popup.Group("Crown").Hang(.5f, 1, 600, 240));
            var page = window.Page;
            page.Text("78%", Look.OnPaper(Look.Display, Weight.Heavy), Align.Center).AtTop(6, 102);
            page.Text(Say("destroyed in 2:46", "zerstört in 2:46", "دُمّر في 2:46"), Look.Quiet(Look.Body), Align.Center).AtTop(96, 30);
            BuildLoot(page);
            page.Heading(Say("Troops lost", "Verlorene Truppen", "القوات المفقودة")).AtTop(393, 30, 24, 24);
            BuildLosses(page.Row(24).AtTop(438, 84, 33, 24));
            var keys = page.Row(18).AtBottom(24, 90, 24, 24);
            keys.Key(Say("Watch again", "Wiederholung", "إعادة المشاهدة"), Look.Steel, size: Look.Body).Sized(300, 90);
            keys.Key(Say("Return home", "Zurück zur Basis", "العودة إلى القاعدة"), Look.Green, icon: "home").Growing().High(90);
        }
    );

    /// <summary>
    /// One part per star, as they differ in size and tilt. The middle star comes last because it
    /// overlaps its neighbours: they reach in to 177 - 81 = 96, and it reaches out to 105.
    /// </summary>
    static void BuildCrown(Box crown)
    {
        foreach (
            var (x, y, size, tilt, earned) in new[] { (-177f, -21f, 162f, 12f, 1), (177f, -21f, 162f, -12f, 0), (0f, 0f, 210f, 0f, 1) }
        )
            crown.Stars(earned, 1, size).Hang(.5f, .5f, size, size, x, y).Object.LocalAngles = new(0, 0, tilt);
    }

    /// <summary>
    /// Both rows have fixed tops with gaps of 18: 147 + 132 + 18 = 297, and 297 + 78 + 18 = 393,
    /// where the next heading stands.
    /// </summary>
    static void BuildLoot(Box page)
    {
        var loot = page.Row(18).AtTop(147, 132, 24, 24);
        foreach (var (name, amount) in new[] { ("gold", 248_600), ("iron", 131_400), ("gas", 72_900), ("titanium", 3_250) })
        {
            var card = loot.Surface(Recipes.Card()).Growing().High(132);
            card.Picture(name, 72).Hang(.5f, 1, 72, 72, 0, -12);
            card.Text($"+{Number(amount)}", Look.OnPaper(Look.Strong, Weight.Heavy), Align.Center).AtBottom(6, 42, 9, 9);
        }
        var more = page.Well().AtTop(297, 78, 24, 24);
        more.Object.Add<Row>(row =>
        {
            row.Spacing = 12;
            row.Padding = new(24, 0);
        });
        foreach (
            var (icon, amount, name) in new[]
            {
                ("medal", "+28", Say("medals", "Medaillen", "أوسمة")),
                ("xp", "+540", Say("experience", "Erfahrung", "خبرة")),
                ("gem", "+2", Say("first win", "Erster Sieg", "أول فوز")),
            }
        )
        {
            var pair = more.Row(12).Growing();
            pair.Picture(icon, 54);
            pair.Text(amount, Look.OnPaper(Look.Strong, Weight.Heavy));
            pair.Text(name, Look.Quiet(Look.Small)).Growing();
        }
    }

    /// <summary>
    /// A unit without losses stays in the row, but with a grey face and faint ink, as the medic
    /// does here.
    /// </summary>
    static void BuildLosses(Row losses)
    {
        foreach (var (unit, count) in new[] { ("rifleman", 7), ("gunner", 2), ("grenadier", 5), ("medic", 0), ("tank", 1) })
        {
            var pair = losses.Row(18).Growing();
            pair.Face(unit, grey: count == 0);
            pair.Text($"×{count}", Look.OnPaper(Look.Strong, Weight.Heavy).In(count == 0 ? Look.InkFaint : Look.Ink)).Growing();
        }
    }
}
