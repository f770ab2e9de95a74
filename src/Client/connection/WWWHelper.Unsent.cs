using System.Text.RegularExpressions;

namespace Foothold.Client;

/// <summary>
/// The outcome of a battle is kept on disk until the server has received it. If the game is closed before that, the next login
/// reports it.
/// </summary>
public sealed partial class WWWHelper
{
    static string UnsentPlace => World.Current.Data.PathTo("unsent-battle.txt");

    /// <summary>
    /// A path and its escaped fields. After a power cut the file may contain anything, and the server would refuse the whole login
    /// because of it.
    /// </summary>
    [GeneratedRegex(@"\A(/[0-9A-Za-z_]+)+\?[0-9A-Za-z_.~%=&-]{1,90000}\z")]
    private static partial Regex Report();

    /// <summary>The request still to be sent, as path and fields; null if there is none.</summary>
    public static string? Unsent
    {
        get
        {
            string? text = null;
            if (File.Exists(UnsentPlace))
                Try(() => text = File.ReadAllText(UnsentPlace), "The unsent battle result can't be read");
            if (text is null || Report().IsMatch(text))
                return text;
            Log.Warning("The unsent battle result is damaged, and is deleted");
            ForgetUnsent();
            return null;
        }
    }

    /// <summary>
    /// Stores only the caller's fields, without the session: that ends with the game, and doesn't belong on a disk.
    /// </summary>
    static void Keep(string url, Form form) =>
        Try(
            () => World.Current.Data.Write(UnsentPlace, $"{new Uri(url).AbsolutePath}?account_idx={UserData.account_idx}&{form.Text}"),
            "The result of this battle can't be saved"
        );

    public static void ForgetUnsent() => Try(() => File.Delete(UnsentPlace), "The unsent battle result can't be deleted");
}
