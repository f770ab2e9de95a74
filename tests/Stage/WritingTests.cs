using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public class WritingTests
{
    static readonly TextStyle Plain = new(30, Weight.Medium, SKColors.Black);

    [Theory]
    [InlineData("de", "Gasraffinerie hat Stufe 5 erreicht – 1.250 „Öl“")]
    [InlineData("ar", "وصلت مصفاة الغاز إلى المستوى 5، 99٪؟")]
    [InlineData("fa", "پالایشگاه گاز به سطح 5 رسید، حملهٔ بعدی")]
    [InlineData("ar", "ﺔﻳﺮﻘﻟﺍ ﻰﻟﺇ")]
    [InlineData("th", "โรงกลั่นก๊าซถึงระดับ 5 แล้ว ฿")]
    [InlineData("ko", "가스 정제소가 레벨 5에 도달했습니다")]
    [InlineData("zh-Hans", "天然气精炼厂已达到 5 级")]
    [InlineData("zh-Hant", "天然氣精煉廠已達到 5 級")]
    [InlineData("ja", "ガス精製所がレベル５になりました")]
    [InlineData("vi", "Nhà máy lọc khí đã đạt cấp 5")]
    [InlineData("en", "Ж Ω א ग अ ★ ⚔ ₩ ∞ 😀 👨‍👩‍👧‍👦 🇩🇪 ❤️ 5️⃣ \t\u202E\u200B")]
    public void Every_script_has_its_letters(string language, string text)
    {
        using var writing = new Writing(text, Plain, Language.Of(language));
        Assert.Equal(0, writing.Missing);
        Assert.True(writing.Width > 100);
    }
}
