namespace Foothold.Client;

/// <summary>Tables, templates and sprites by name.</summary>
public sealed partial class qz_bundlemanager : Component
{
    static readonly Dictionary<string, string> m_specTable = [];

    static qz_bundlemanager? s_instance;
    public static qz_bundlemanager? Instance => s_instance.OrNone();

    /// <summary>The text of a table, or null when there is none.</summary>
    public static string? GetCachedSpec(string specname) => m_specTable.GetValueOrDefault(specname);
}
