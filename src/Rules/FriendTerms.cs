namespace Foothold.Rules;

public static class FriendTerms
{
    /// <summary>Nobody has more friends.</summary>
    public const int Most = 100;

    // What a player's game may tell the other one's, once it has happened
    public const int HasAsked = 0;
    public const int HasAccepted = 100;
    public const int HasRefused = 101;
    public const int HasEnded = 102;
}
