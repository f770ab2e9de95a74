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
    [InlineData("Sieg Heil, you wanker", "*********, you ******")]
    [InlineData("En retard au Niger, aber heil zurück", "En retard au Niger, aber heil zurück")]
    [InlineData("Quel retard ! Petit retard de 5 minutes", "Quel retard ! Petit retard de 5 minutes")]
    [InlineData("Nach dem Sieg heilen wir alle", "Nach dem Sieg heilen wir alle")]
    [InlineData("이 개새끼야", "이 ***야")]
    [InlineData("시발점에서 진돗개 새끼를 보지 마세요", "시발점에서 진돗개 새끼를 보지 마세요")]
    [InlineData("씨1발, 씨발사기네", "***, **사기네")]
    [InlineData("아저씨 발 조심하세요, 병사들이 죽어버려서 졌어요", "아저씨 발 조심하세요, 병사들이 죽어버려서 졌어요")]
    [InlineData("동창녀석이 솜씨발휘했네", "동창녀석이 솜씨발휘했네")]
    [InlineData("신병신고합니다! 아저씨빨리 와요, 탱크가 바로 죽어버려", "신병신고합니다! 아저씨빨리 와요, 탱크가 바로 죽어버려")]
    [InlineData("ㄱㅅ ㅂㅂ, ㅂㅂㅅㄱ, ㅅ ㅂ", "ㄱㅅ ㅂㅂ, ㅂㅂㅅㄱ, ***")]
    [InlineData("ای حروم‌زاده", "ای *********")]
    [InlineData("القائد وجنده هزموا جندهم، أعز جنده وهزم الأحزاب وحده", "القائد وجنده هزموا جندهم، أعز جنده وهزم الأحزاب وحده")]
    [InlineData("کسی تذکیر و سکون را نگفت", "کسی تذکیر و سکون را نگفت")]
    [InlineData("هر کس کشته شد در منطقه مسکونی بود", "هر کس کشته شد در منطقه مسکونی بود")]
    [InlineData("هیچ کس خل نیست", "هیچ کس خل نیست")]
    public void Only_banned_words_are_masked(string said, string heard) => Assert.Equal(heard, Lang.CheckRejectionForChat(said));
}
