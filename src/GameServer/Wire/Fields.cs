using System.Globalization;
using Foothold.Rules;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.WebUtilities;

namespace Foothold.GameServer;

/// <summary>The fields of a request. They are only the client's claims. Missing numbers read as -1, because 0 can be a valid one.</summary>
public sealed class Fields(IReadOnlyDictionary<string, string> values, byte[]? file = null) : IRecord
{
    /// <summary>The maximum length of fields that aren't files. Reading longer ones would keep everybody waiting.</summary>
    static readonly FormOptions sizes = new() { ValueLengthLimit = 100_000 };

    const string SurvivorsField = "live_unit_json_v2";

    /// <summary>An empty set of fields.</summary>
    public static readonly Fields None = new(new Dictionary<string, string>());

    /// <summary>The uploaded file. Its name on the other machine is irrelevant here.</summary>
    public byte[]? File => file;

    /// <summary>
    /// Reads a form. Returns null if it is invalid: with zero bytes, overlong fields, thousands of them, or a broken boundary.
    /// </summary>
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
        // A form that was cut short ends like a broken connection
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            return null;
        }
    }

    /// <summary>Reads fields from a text such as "a=1&amp;b=2".</summary>
    internal static Fields Parse(string text) =>
        new(QueryHelpers.ParseQuery(text).ToDictionary(field => field.Key, field => field.Value.ToString()));

    /// <summary>The squads in the report of a battle: how many of each were sent, and how many survived.</summary>
    public Json Survivors => Json.TryParse(Text(SurvivorsField)) ?? Json.NewArray();

    /// <summary>The report of a battle in which nothing has fallen.</summary>
    public Fields OnlySurvivors() => new(new Dictionary<string, string> { [SurvivorsField] = Text(SurvivorsField) });

    Json IRecord.this[string key]
    {
        get => Text(key);
        set => throw new NotSupportedException("A request can't be changed.");
    }

    int IRecord.Int(string key) => Int(key);

    public bool Has(string name) => values.ContainsKey(name);

    public string Text(string name) => values.GetValueOrDefault(name, "");

    /// <summary>Returns a field as a number, or the default if it is missing or isn't a number.</summary>
    public int Int(string name, int absent = -1) =>
        int.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : absent;

    /// <summary>Returns a field with several numbers, such as "12,40".</summary>
    public IEnumerable<int> Ints(string name) =>
        Text(name).Split(',').Select(text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : -1);

    /// <summary>How the player wants to pay. Requests about squads use a different field name.</summary>
    public Payment Payment => (Payment)Int("is_cash", Int("cash_type", 0));
}
