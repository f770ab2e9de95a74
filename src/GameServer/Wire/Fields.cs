using System.Globalization;

namespace Foothold.GameServer;

/// <summary>What a request says. All of it is claimed by somebody and proves nothing.</summary>
public sealed class Fields(IReadOnlyDictionary<string, string> values)
{
    public bool Has(string name) => values.ContainsKey(name);
    public string Text(string name) => values.GetValueOrDefault(name, "");

    /// <summary>A missing field and one that is no number count alike.</summary>
    public int Int(string name, int absent = -1) => int.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : absent;

    /// <summary>0 pays with resources, 1 with gems for what is short, 2 with gems for having it at once.</summary>
    public int IsCash => Int("is_cash", 0);
}
