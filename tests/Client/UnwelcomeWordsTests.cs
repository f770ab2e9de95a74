using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>The filter for banned words has to see through tricks, but leave innocent words alone.</summary>
public sealed class UnwelcomeWordsTests : IDisposable
{
    readonly World world = new();

    public UnwelcomeWordsTests() => Lang.InitRejection(File.ReadAllText(Path.Combine(TestServer.Content, "words", "unwelcome.txt")));

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("What the FUUUCK", "What the ******")]
    [InlineData("Scunthorpe, grape, therapist, shiitake", "Scunthorpe, grape, therapist, shiitake")]
    [InlineData("Sieg Heil, you retard", "*********, you ******")]
    [InlineData("En retard au Niger, aber heil zurück", "En retard au Niger, aber heil zurück")]
    [InlineData("Nach dem Sieg heilen wir alle", "Nach dem Sieg heilen wir alle")]
    [InlineData("이 개 새끼야", "이 ****야")]
    [InlineData("시발점에서 새끼 고양이를 보지 마세요", "시발점에서 새끼 고양이를 보지 마세요")]
    [InlineData("씨1발, 씨발사기네, 죽어버려!", "***, **사기네, ****!")]
    [InlineData("아저씨 발 조심하세요, 병사들이 죽어버려서 졌어요", "아저씨 발 조심하세요, 병사들이 죽어버려서 졌어요")]
    [InlineData("민수씨 빨리 오세요", "민수씨 빨리 오세요")]
    [InlineData("ای حروم‌زاده", "ای *********")]
    [InlineData("کسی تذکیر و سکون را نگفت", "کسی تذکیر و سکون را نگفت")]
    [InlineData("هر کس کشته شد در منطقه مسکونی بود", "هر کس کشته شد در منطقه مسکونی بود")]
    [InlineData("هیچ کس خلع سلاح نشد", "هیچ کس خلع سلاح نشد")]
    public void Only_banned_words_are_masked(string said, string heard) => Assert.Equal(heard, Lang.CheckRejectionForChat(said));
}
