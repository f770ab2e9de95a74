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
    /// The maximum length of a report, which is several times that of the longest. In a login every character may take up three, and the
    /// server accepts 100,000.
    /// </summary>
    const int MaxUnsent = 30_000;

    /// <summary>A path and its escaped fields.</summary>
    [GeneratedRegex(@"\A(/[0-9A-Za-z_]+)+\?[0-9A-Za-z_.~%=&-]+\z")]
    private static partial Regex Report();

    /// <summary>
    /// Returns the request still to be sent, as path and fields; null if there is none. After a power cut the file may contain anything,
    /// and the server would refuse the whole login because of it.
    /// </summary>
    public static string? ReadUnsent()
    {
        var file = new FileInfo(UnsentPlace);
        if (!file.Exists)
            return null;
        var text = "";
        if (file.Length <= MaxUnsent)
            Try(() => text = File.ReadAllText(UnsentPlace), "The unsent battle result can't be read");
        if (Report().IsMatch(text))
            return text;
        Log.Warning("The unsent battle result is damaged, and is left out");
        return null;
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
