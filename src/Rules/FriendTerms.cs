namespace Foothold.Rules;

public static class FriendTerms
{
    /// <summary>Nobody has more friends.</summary>
    public const int Most = 100;
}
