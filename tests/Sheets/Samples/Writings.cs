using Foothold.Stage;

namespace Foothold.Sheets;

/// <summary>The same parts in every writing of the game: nothing may be cut off, touch its neighbours or lack a letter.</summary>
static class Writings
{
    public static readonly string[] Languages = ["en", "de", "ar", "fa", "th", "ko", "zh-Hans", "ja"];

    sealed record Words(string Title, string Upgrade, string Cancel, string Building, string Sentence, string Search);

    static readonly Dictionary<string, Words> words = new()
    {
        ["en"] = new(
            "Construction",
            "Upgrade",
            "Cancel",
            "Command centre",
            "The walls hold longer, and there is room for more gold.",
            "Search a clan"
        ),
        ["de"] = new(
            "Bauvorhaben",
            "Ausbauen",
            "Abbrechen",
            "Kommando\u00ADzentrale",
            "Die Mauern halten länger, und es ist Platz für mehr Gold.",
            "Clan suchen"
        ),
        ["ar"] = new("البناء", "ترقية", "إلغاء", "مركز القيادة", "تصمد الجدران وقتًا أطول، وهناك متسع لمزيد من الذهب.", "ابحث عن عشيرة"),
        ["fa"] = new("ساخت‌وساز", "ارتقا", "لغو", "مرکز فرماندهی", "دیوارها بیشتر دوام می‌آورند و جای طلای بیشتری هست.", "جستجوی کلن"),
        ["th"] = new("การก่อสร้าง", "อัปเกรด", "ยกเลิก", "ศูนย์บัญชาการ", "กำแพงแข็งแรงขึ้น และมีที่เก็บทองมากขึ้น", "ค้นหาแคลน"),
        ["ko"] = new("건설", "업그레이드", "취소", "지휘 본부", "벽이 더 오래 버티고 금을 더 많이 보관할 수 있습니다.", "클랜 찾기"),
        ["zh-Hans"] = new("建造", "升级", "取消", "指挥中心", "城墙更加坚固，也能存放更多黄金。", "搜索部落"),
        ["ja"] = new("建設", "強化", "キャンセル", "司令部", "壁がより長く持ちこたえ、金をもっと蓄えられます。", "クランを探す"),
    };

    public static readonly Template Template = new(
        "Samples/Writings",
        screen =>
        {
            var say = words[screen.World.Language.Name];
            var window = screen.Case(Case.Full, say.Title, strip: 72);
            window.Strip.Tabs(null, 330, (say.Building, "home"), (say.Upgrade, "up"), (say.Search, "people"));
            var page = window.Page.Group().Fill(30, 30, 30, 30);
            var top = 0f;
            foreach (var paint in (Enamel[])[Look.Amber, Look.Steel, Look.Red])
            {
                var across = 0f;
                foreach (var state in (State[])[State.Normal, State.Hover, State.Pressed, State.Disabled])
                {
                    page.Key(paint == Look.Amber ? say.Upgrade : say.Cancel, paint).At(across, top, 255, 84).ShownAs = state;
                    across += 273;
                }
                top += 102;
            }
            page.PriceKey(say.Upgrade, "486").At(0, top, 528, 96);
            page.IconKey("hammer", say.Upgrade, Look.Amber).At(546, top, 132, 132).Badge("2");
            page.IconKey("home", say.Building, Look.Steel).At(696, top, 132, 132);
            page.Entry(say.Search, "people").At(0, top + 150, 528, 72);
            page.Stat("heart", say.Building, page.World.Language.Number(7500), page.World.Language.Number(8250)).At(0, top + 246, 528, 60);
            page.Progress(.6f, Look.FillXp, say.Upgrade).At(0, top + 324, 528, 36);
            page.Heading(say.Building).At(546, top + 156, 528, 36);
            page.Text(say.Sentence, Look.OnPaper(Look.Strong), wrap: Wrap.Words).At(546, top + 204, 528, 156);
            page.NameTag(say.Building, page.World.Language.Number(12)).Hang(1, 1, 0, 48, 0, 0);
            page.ItemCard()
                .At(1290, 72, 378, 378)
                .Show(
                    new(
                        "u-command-centre",
                        say.Building,
                        [new("gold", page.World.Language.Number(12500)), new("iron", "850")],
                        say.Upgrade,
                        "1/2"
                    )
                );
            page.Tip(say.Building, say.Sentence).Hang(1, 0, 0, 0, 0, 0);
        }
    );
}
