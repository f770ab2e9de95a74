using System.Globalization;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.WebUtilities;

namespace Foothold.GameServer;

/// <summary>What a request says. All of it is claimed by somebody and proves nothing.</summary>
public sealed class Fields(IReadOnlyDictionary<string, string> values, byte[]? file = null)
{
    /// <summary>Only files are long. Whatever else is as long keeps everybody waiting while it is read.</summary>
    static readonly FormOptions sizes = new() { ValueLengthLimit = 100_000 };

    /// <summary>For whoever has nothing to say.</summary>
    public static readonly Fields None = new(new Dictionary<string, string>());

    /// <summary>What was sent along. Its name on the other machine says nothing here.</summary>
    public byte[]? File => file;

    /// <summary>Null for a form that nobody can read: with zero bytes, long or thousands of fields, or a broken boundary.</summary>
    internal static async Task<Fields?> Read(HttpRequest request, byte[] body)
    {
        if (!request.HasFormContentType)
            return None;
        request.Body = new MemoryStream(body);
        try
        {
            var form = await request.ReadFormAsync(sizes);
            var file = form.Files.Count == 1 ? new MemoryStream() : null;
            if (file is not null)
                await form.Files[0].CopyToAsync(file);
            return new(form.ToDictionary(field => field.Key, field => field.Value.ToString()), file?.ToArray());
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>The same from a text, "a=1&amp;b=2".</summary>
    internal static Fields Parse(string text) =>
        new(QueryHelpers.ParseQuery(text).ToDictionary(field => field.Key, field => field.Value.ToString()));

    /// <summary>As if he had said nothing else.</summary>
    public Fields Only(string name) => new(new Dictionary<string, string> { [name] = Text(name) });

    public bool Has(string name) => values.ContainsKey(name);

    public string Text(string name) => values.GetValueOrDefault(name, "");

    /// <summary>A missing field and one that is no number count alike.</summary>
    public int Int(string name, int absent = -1) =>
        int.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : absent;

    /// <summary>Several numbers, "12,40".</summary>
    public IEnumerable<int> Ints(string name) =>
        Text(name).Split(',').Select(text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : -1);

    /// <summary>Requests about squads have another name for it.</summary>
    public Payment Payment => (Payment)Int("is_cash", Int("cash_type", 0));
}
