namespace Foothold.Client;

/// <summary>A short message that disappears by itself.</summary>
/// <param name="About">What the message is about, such as one of the player's buildings; null if it isn't about one thing.</param>
sealed record News(string Words, object? About)
{
    /// <summary>Whether a newer message makes this one pointless, because it says the same or is about the same thing.</summary>
    public bool IsReplacedBy(News newer) => newer.Words == Words || About is not null && About.Equals(newer.About);
}
