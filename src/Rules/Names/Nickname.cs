using System.Text;

namespace Foothold.Rules;

/// <summary>What a player may be called. Both sides ask here, so that nobody is refused after choosing.</summary>
public static class Nickname
{
    const string Forbidden = "~!@#$%^&*()=+|\\/:;?\"<>'";
    const int TooNarrow = 2, Widest = 16;

    public static bool HasForbiddenLetter(string name) => name.Any(letter => Forbidden.Contains(letter) || char.IsControl(letter));

    /// <summary>How much room it takes: a Korean or Chinese letter counts for two.</summary>
    public static int Width(string name)
    {
        var bytes = Encoding.UTF8.GetBytes(name);
        var plain = bytes.Count(one => one < 0x80);
        return plain + (bytes.Length - plain) / 3 * 2;
    }

    /// <summary>The key of what is wrong with it, or null.</summary>
    public static string? Fault(string name) =>
        HasForbiddenLetter(name) ? "ui_nick_input_error_text" :
        Width(name) is var width && width <= TooNarrow ? name.Length == 0 ? "ui_nick_input_error_blank" : "ui_nick_input_error_short" :
        width > Widest ? "ui_nick_input_error_long" : null;
}
