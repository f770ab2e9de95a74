namespace Foothold.Rules;

/// <summary>What founding a clan takes, and what it may say of itself.</summary>
public static class ClanTerms
{
    /// <summary>Gold.</summary>
    public const int Price = 10000;
    public const int LongestName = 20;
    public const int LongestWords = 100;

    /// <summary>A clan can't ask for more of somebody who wants to join.</summary>
    public const int MostMedals = 10000;

    // How one gets in
    public const int Open = 0;
    public const int OnRequest = 1;
    public const int Closed = 2;
}
