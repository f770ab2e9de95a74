namespace Foothold.Rules;

/// <summary>How much may be said at once, in UTF-16 units.</summary>
public static class ChatTerms
{
    /// <summary>To everybody, or to a friend.</summary>
    public const int Longest = 200;
    public const int LongestInClan = 400;
}
