namespace Foothold.Client;

/// <summary>
/// Keeps older answers from replacing newer data, because answers can overtake each other. The server numbers its answers, and this
/// remembers the latest number for each section of the player's data, or for each record if a section is sent in pieces.
/// </summary>
sealed class AnswerOrder
{
    readonly Dictionary<string, int> latest = [];

    /// <summary>An answer's number; 0 if it has none, like the login. Answers without a number are always accepted.</summary>
    public static int NumberOf(Json answer) => answer["seq"].Int;

    /// <summary>Whether a newer answer has already had this section or record.</summary>
    public bool IsLate(Json answer, string what) => NumberOf(answer) is > 0 and var number && number < latest.GetValueOrDefault(what);

    /// <summary>Whether no newer answer has had this section or record. If so, remembers this answer as the latest one.</summary>
    public bool IsNews(Json answer, string what)
    {
        if (IsLate(answer, what))
            return false;
        if (NumberOf(answer) is > 0 and var number)
            latest[what] = number;
        return true;
    }
}
