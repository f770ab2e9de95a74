namespace Foothold.Client;

/// <summary>
/// The rows of one table, read when somebody first asks for them. When a login brings a newer text, the rows are forgotten
/// and read again; a text that can't be read fails every look-up until a better one comes.
/// </summary>
public sealed class SpecTable<T>(string name, Func<Json, T> read) : ISpecTable
    where T : class
{
    T? content;
    string? text;

    public T Content
    {
        get
        {
            if (content is not null)
                return content;
            var now = qz_bundlemanager.GetCachedSpec(name) ?? throw new InvalidOperationException($"The table {name} is not there.");
            try
            {
                content = read(Json.Parse(now));
            }
            catch (Exception e) when (e is FormatException or ArgumentException or System.Text.Json.JsonException or OverflowException)
            {
                Log.Error($"The table {name} can't be read", e);
                throw new InvalidDataException($"The table {name} can't be read: {e.Message}", e);
            }
            text = now;
            SpecTables.Loaded(this);
            return content;
        }
    }

    public bool IsLoaded => content is not null;

    /// <summary>Rows made from other tables go with them.</summary>
    public void Forget() => content = null;

    void ISpecTable.ForgetIfChanged()
    {
        if (qz_bundlemanager.GetCachedSpec(name) is { } now && now != text)
            Forget();
    }
}
