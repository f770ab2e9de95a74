using System.Net;
using System.Text.RegularExpressions;

namespace Foothold.Client;

/// <summary>Shows simple web pages: headings, paragraphs and lists. Nothing in them can be run.</summary>
public sealed partial class WebView : Component
{
    ScrollView scroll = null!;

    public event Action<string>? Loaded;
    public event Action<string>? Failed;

    protected override void OnCreated()
    {
        scroll = this.Scroll().Fill(24, 12, 45, 12);
        scroll.Content.AsColumn(15);
        this.ScrollBar(scroll).AtEnd(12, 15, 12, 12);
    }

    public void LoadUrl(string address)
    {
        if (address.StartsWith("http", StringComparison.Ordinal))
            address = address.Replace(" ", "%20", StringComparison.Ordinal);
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            Failed?.Invoke(address);
            return;
        }
        World.Transfers.Get(address, WWWHelper.REQ_TIMEOUT_LONG).Done += answer =>
        {
            if (IsDestroyed)
                return;
            if (answer is not { Error: null, Status: >= 200 and < 300 })
            {
                Failed?.Invoke(answer.Error ?? $"{answer.Status}");
                return;
            }
            Show(answer.Text);
            Loaded?.Invoke(address);
        };
    }

    void Show(string page)
    {
        TFUtil.DestroyChildren(scroll.Content.Object);
        foreach (Match part in TextBlock().Matches(InvisibleParts().Replace(page, "")))
        {
            var words = WebUtility.HtmlDecode(Tag().Replace(part.Groups[2].Value, "")).Trim();
            if (words.Length == 0)
                continue;
            var style = part.Groups[1].Value switch
            {
                "h1" => Theme.OnPaper(Theme.Title, Weight.Heavy),
                "h2" => Theme.OnPaper(Theme.Strong, Weight.Heavy),
                _ => Theme.OnPaper(Theme.Body),
            };
            scroll.Content.Text(part.Groups[1].Value == "li" ? "•  " + words : words, style, wrap: Wrap.Words);
        }
    }

    [GeneratedRegex("<(head|script|style)\\b.*?</\\1>", RegexOptions.Singleline | RegexOptions.IgnoreCase, 1000)]
    private static partial Regex InvisibleParts();

    [GeneratedRegex("<(h1|h2|p|li)\\b[^>]*>(.*?)</\\1>", RegexOptions.Singleline, 1000)]
    private static partial Regex TextBlock();

    [GeneratedRegex("<[^>]*>", RegexOptions.None, 1000)]
    private static partial Regex Tag();
}
