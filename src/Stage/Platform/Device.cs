using System.Globalization;

namespace Foothold.Stage;

/// <summary>
/// The machine's language, clipboard and browser. This class behaves the same everywhere, for runs without a window: its
/// clipboard is private, and it only logs the addresses it would open.
/// </summary>
public class Device
{
    /// <summary>The language of a machine that doesn't report one.</summary>
    public const string Undetermined = "und";

    /// <summary>The player's language, such as "en", "zh-Hans" or "zh-Hant"; or Undetermined.</summary>
    public virtual string Language => "en";

    /// <summary>The player's country in two capital letters, such as "US".</summary>
    public virtual string Region => "US";

    public virtual string Model => "Desktop";
    public virtual string Name => "desktop";
    public virtual string GraphicsName => "memory";
    public virtual int MemoryInMegabytes => 8192;

    public virtual string Clipboard { get; set; } = "";

    /// <summary>
    /// Opens a web page or a new email. Addresses come from servers and other players, so everything else is refused.
    /// </summary>
    public void Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" or "mailto")
            Launch(uri);
        else
            Log.Warning($"Not a web or mail address, so it isn't opened: {address}");
    }

    protected virtual void Launch(Uri address) => Log.Info($"opens {address.AbsoluteUri}");

    /// <summary>
    /// The language in the game's terms: Farsi counts as undetermined, because machines there report none, and a system
    /// without a language counts as English.
    /// </summary>
    internal static string LanguageOf(CultureInfo culture)
    {
        if (culture.Name.Length == 0)
            return "en";
        if (culture.TwoLetterISOLanguageName == "fa")
            return Undetermined;
        if (culture.TwoLetterISOLanguageName != "zh")
            return culture.TwoLetterISOLanguageName;
        for (var at = culture; at.Name.Length > 0; at = at.Parent)
            if (at.Name is "zh-Hant" or "zh-TW" or "zh-HK" or "zh-MO")
                return "zh-Hant";
        return "zh-Hans";
    }
}
