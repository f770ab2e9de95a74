using System.Text;

namespace Foothold.Rules;

/// <summary>What it takes to found a clan, and the limits on its details.</summary>
public static class ClanRules
{
    /// <summary>The price of founding a clan, in gold.</summary>
    public const int FoundingPrice = 10000;
    public const int MaxNameLength = 20;
    public const int MaxMottoLength = 100;

    /// <summary>The highest number of medals that a clan can require of new members.</summary>
    public const int MaxRequiredMedals = 10000;

    // How players can join
    public const int Open = 0;
    public const int OnRequest = 1;
    public const int Closed = 2;

    /// <summary>Whether a clan can have this name, unless another one has it already.</summary>
    public static bool IsName(string name) =>
        name.Length is > 0 and <= MaxNameLength
        && !Nickname.HasForbiddenLetter(name)
        && !Alphabet.IsMixed(name)
        && name.IsNormalized(NormalizationForm.FormC);
}
