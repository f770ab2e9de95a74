namespace Foothold.Rules;

public static class FriendRules
{
    /// <summary>The maximum number of friends.</summary>
    public const int MaxFriends = 100;

    // What one player's game tells the other's, once the server has accepted the request
    public const int HasAsked = 0;
    public const int HasAccepted = 100;
    public const int HasRefused = 101;
    public const int HasEnded = 102;
}
