using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public class LetteringTests
{
    [Theory]
    [InlineData("Hauptquartier, Stufe 6")]
    [InlineData("وصلت مصفاة الغاز إلى المستوى 5")]
    [InlineData("โรงกลั่นก๊าซถึงระดับ 5 แล้ว")]
    [InlineData("가스 정제소가 레벨 5에 도달했습니다")]
    [InlineData("Ж Ω א ก अ ★ ⚔ 😀")]
    [InlineData("天然气精炼厂已达到 5 级")]
    public void Every_script_has_its_letters(string text)
    {
        new Fonts("ko").Use();
        var block = Lettering.Set(text, 32, 400, SKColors.Black);
        Assert.Equal(0, Lettering.Missing(block));
        using var surface = SKSurface.Create(new SKImageInfo(420, 200));
        surface.Canvas.Clear(SKColors.White);
        block.Paint(surface.Canvas, new SKPoint(10, 10));
        Directory.CreateDirectory("pictures");
        using var picture = surface.Snapshot();
        using var file = File.Create($"pictures/text-{text.Length}.png");
        picture.Encode(SKEncodedImageFormat.Png, 90).SaveTo(file);
    }
}
