namespace Foothold.Rules;

/// <summary>The maximum length of a message, in UTF-16 units.</summary>
public static class ChatRules
{
    /// <summary>The maximum length of a message to everybody, or to a friend.</summary>
    public const int MaxLength = 200;
    public const int MaxClanLength = 400;
}
