using System.Text.RegularExpressions;

namespace Foothold.Client;

/// <summary>Finds banned words in names and chat messages.</summary>
public sealed partial class Lang
{
    public delegate void OnCheckComplete(string reason);

    static readonly TimeSpan matchTimeout = TimeSpan.FromMilliseconds(50);
    static List<Regex> rejections => World.Current.Of<GameState>().rejections;

    /// <summary>The patterns of banned words, as they were written.</summary>
    public static ref List<string> rejectionList => ref World.Current.Of<GameState>().rejectionList;

    public static void InitRejection(string? rejectionText)
    {
        if (rejectionList.Count > 0)
            return;
        if (rejectionText is null)
        {
            Log.Warning("Failed to load rejection file.");
            return;
        }
        foreach (var entry in SplitLines(rejectionText).SelectMany(line => line.Split(',')).Where(entry => entry.Length > 1))
            try
            {
                rejections.Add(new(entry.ToLowerInvariant(), RegexOptions.CultureInvariant, matchTimeout));
                rejectionList.Add(entry);
            }
            catch (ArgumentException)
            {
                Log.Warning($"The banned word {entry} isn't a valid pattern");
            }
        Log.Debug($"Rejections initiated : {rejectionList.Count}");
    }

    public static bool CheckRejection(string text, OnCheckComplete? check = null)
    {
        var lower = text.ToLowerInvariant();
        var found = rejections.FindIndex(word => Matches(word, lower).Any());
        if (found < 0)
            return false;
        Log.Debug($"{rejectionList[found]} {found + 1}");
        check?.Invoke("string contains bad word");
        return true;
    }

    /// <summary>Returns what is wrong with a player's name, as a text key; null if it is fine.</summary>
    public static string? FaultOfNickname(string name) =>
        Nickname.Fault(name) ?? (CheckRejection(name) ? "ui_nick_input_error_slang" : null);

    /// <summary>Returns the text with asterisks in place of banned words.</summary>
    public static string CheckRejectionForChat(string text)
    {
        // Letter by letter, because lower case may be longer and would shift the positions of the matches
        var lower = string.Create(
            text.Length,
            text,
            (to, from) =>
            {
                for (var i = 0; i < to.Length; i++)
                    to[i] = char.ToLowerInvariant(from[i]);
            }
        );
        var masked = text.ToCharArray();
        foreach (var word in rejections)
        foreach (var match in Matches(word, lower))
            masked.AsSpan(match.Index, match.Length).Fill('*');
        return new(masked);
    }

    static IEnumerable<Match> Matches(Regex word, string text)
    {
        try
        {
            return [.. word.Matches(text).Where(match => match.Length > 0)];
        }
        catch (RegexMatchTimeoutException)
        {
            return [];
        }
    }
}
