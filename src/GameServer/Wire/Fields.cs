using System.Globalization;

namespace Foothold.GameServer;

/// <summary>What a request says. All of it is claimed by somebody and proves nothing.</summary>
public sealed class Fields(IReadOnlyDictionary<string, string> values, byte[]? file = null)
{
    /// <summary>For whoever has nothing to say.</summary>
    public static readonly Fields None = new(new Dictionary<string, string>());

    /// <summary>What was sent along. Its name on the other machine says nothing here.</summary>
    public byte[]? File => file;

    /// <summary>The same without the file, for whoever keeps it long.</summary>
    public Fields Words => file is null ? this : new(values);

    public bool Has(string name) => values.ContainsKey(name);

    public string Text(string name) => values.GetValueOrDefault(name, "");

    /// <summary>A missing field and one that is no number count alike.</summary>
    public int Int(string name, int absent = -1) =>
        int.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : absent;

    /// <summary>0 pays with resources, 1 with gems for what is short, 2 with gems for having it at once.</summary>
    public int IsCash => Int("is_cash", 0);

    /// <summary>What requests about squads call the same.</summary>
    public int CashType => Int("cash_type", 0);
}
