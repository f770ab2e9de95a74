namespace Foothold.Client;

/// <summary>
/// How a battle ended is kept on the disk until the server has heard it. If the game is closed before, the next login tells it.
/// </summary>
public sealed partial class WWWHelper
{
    static string UnsentPlace => World.Current.Data.Place("unsent-battle.txt");

    /// <summary>The request that is still owed, as path and fields; null if there is none.</summary>
    public static string? Unsent
    {
        get
        {
            string? text = null;
            if (File.Exists(UnsentPlace))
                Try(() => text = File.ReadAllText(UnsentPlace), "An old battle can't be read");
            return text;
        }
    }

    /// <summary>Only what the caller tells, without the session: that ends with the game, and has no place on a disk.</summary>
    static void Keep(string url, Form form) =>
        Try(
            () => World.Current.Data.Write(UnsentPlace, $"{new Uri(url).AbsolutePath}?account_idx={UserData.account_idx}&{form.Text}"),
            "The end of this battle can't be kept"
        );

    public static void ForgetUnsent() => Try(() => File.Delete(UnsentPlace), "An old battle can't be deleted");
}
