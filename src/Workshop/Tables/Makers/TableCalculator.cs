using Foothold.Workshop.Making;

namespace Foothold.Workshop.Tables;

/// <summary>Calculates tables and texts, once for everybody who needs them.</summary>
public sealed class TableCalculator(string content)
{
    readonly Lazy<Workbook> book = new(() => Workbook.Open(content));

    public string Tables => Path.Combine(content, "tables");
    public Workbook Book => book.Value;

    /// <summary>The workbook, for callers that can't use one with faults.</summary>
    public Workbook BookWithoutFaults() => Book.Faults.Count == 0 ? Book : throw new FormatException(string.Join('\n', Book.Faults));

    public LinkSettings Link => LinkSettings.Read(Path.Combine(content, "settings", "link.json"));

    /// <summary>Changes with every table, text, rule and language, and with the code that processes them.</summary>
    public string Key()
    {
        using var fingerprint = new Fingerprint().AddSources("Tables/").Add(Link.DataPassphrase).Add(string.Join(' ', Languages.Codes));
        foreach (var (path, text) in Workbook.Read(Tables).Concat(Workbook.Read(Path.Combine(content, "texts"))))
            fingerprint.Add(path).Add(text);
        return fingerprint.ToString();
    }
}
