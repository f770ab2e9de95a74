namespace Foothold.Client;

/// <summary>
/// Answers can overtake each other. The server numbers them, and nothing that a newer one has said is replaced by an older one:
/// this remembers the number for each section of the player's data, or for each record if a section is sent in pieces.
/// </summary>
sealed class AnswerOrder
{
    readonly Dictionary<string, int> latest = [];

    /// <summary>An answer's number; 0 if it has none, like the login. Such an answer is always taken.</summary>
    public static int NumberOf(Json answer) => answer["seq"].Int;

    /// <summary>Whether a newer answer has already said how this is.</summary>
    public bool IsLate(Json answer, string what) => NumberOf(answer) is > 0 and var number && number < latest.GetValueOrDefault(what);

    /// <summary>Whether this is still news. If so, older answers about it no longer count.</summary>
    public bool IsNews(Json answer, string what)
    {
        if (IsLate(answer, what))
            return false;
        if (NumberOf(answer) is > 0 and var number)
            latest[what] = number;
        return true;
    }
}
