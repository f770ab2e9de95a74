/*
 * Asks whether to leave a clan, in a small window with an emblem, a wrapped text and two keys, all
 * built by Template in the language of the current world.
 */
using Foothold.Stage;
using static Foothold.Sheets.Sample;

namespace Foothold.Sheets;

/// <summary>A question with two answers.</summary>
sealed class LeaveClan : Component
{
    public static readonly Template Template = new(
        "Samples/LeaveClan",
        popup =>
        {
            popup.Dim();
            var page = popup.Case(Case.Small, Say("Leave the clan?", "Clan verlassen?", "مغادرة العشيرة؟"), closes: false).Page;
            page.Emblem(Look.Primer).At(45, 51, 150, 150);
            // Starts 30 beside the emblem, which ends at 45 + 150 = 195. The sentence differs in
            // length between languages, so it wraps within a fixed box.
            page.Text(
                    Say(
                        "You lose your war medals of this week and can join another clan after 24 hours.",
                        "Du verlierst deine Kriegsmedaillen dieser Woche und kannst erst nach 24 Stunden einem anderen Clan beitreten.",
                        "ستفقد أوسمة الحرب لهذا الأسبوع ويمكنك الانضمام إلى عشيرة أخرى بعد 24 ساعة."
                    ),
                    Look.OnPaper(Look.Strong),
                    wrap: Wrap.Words
                )
                .At(225, 24, 543, 204);
            var answers = page.Row(18).AtBottom(24, 90, 24, 24);
            // Both keys grow, so they share the row whatever their words.
            answers.Key(Say("Cancel", "Abbrechen", "إلغاء"), Look.Steel).Growing().High(90);
            answers.Key(Say("OK", "OK", "موافق"), Look.Amber).Growing().High(90);
        }
    );
}
