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
    [InlineData("이 개 새끼야", "이 ****야")]
    [InlineData("시발점에서 새끼 고양이를 보지 마세요", "시발점에서 새끼 고양이를 보지 마세요")]
    [InlineData("ای حروم‌زاده", "ای *********")]
    [InlineData("کسی تذکیر و سکون را نگفت", "کسی تذکیر و سکون را نگفت")]
    public void Only_banned_words_are_masked(string said, string heard) => Assert.Equal(heard, Lang.CheckRejectionForChat(said));
}
