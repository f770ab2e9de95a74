namespace Foothold.Client;

/// <summary>
/// The rows of one table, read on first use. When a login brings a newer text, the rows are discarded and read again; if a
/// text can't be read, every lookup fails until a better one arrives.
/// </summary>
public sealed class SpecTable<T>(string name, Func<Json, T> read) : ISpecTable
    where T : class
{
    /// <summary>The rows that one game has read from the table.</summary>
    sealed class Copy
    {
        public T? Content;
        public string? Text;
    }

    readonly int number = SpecTables.NextNumber();

    public string Name => name;

    Copy Current => (Copy)(World.Current.Of<SpecTables.GameState>().copies[number] ??= new Copy());

    public T Content
    {
        get
        {
            var copy = Current;
            if (copy.Content is not null)
                return copy.Content;
            var now = qz_bundlemanager.GetCachedSpec(name) ?? throw new InvalidOperationException($"The table {name} is not there.");
            try
            {
                copy.Content = read(Json.Parse(now));
            }
            catch (Exception e) when (e is FormatException or ArgumentException or System.Text.Json.JsonException or OverflowException)
            {
                Log.Error($"The table {name} can't be read", e);
                throw new InvalidDataException($"The table {name} can't be read: {e.Message}", e);
            }
            copy.Text = now;
            World.Current.Of<SpecTables.GameState>().loaded.Add(this);
            return copy.Content;
        }
    }

    public bool IsLoaded => Current.Content is not null;

    /// <summary>
    /// Discards the rows, so that they are read again. Rows that were made from other tables are discarded with those.
    /// </summary>
    public void Forget() => Current.Content = null;

    void ISpecTable.ForgetIfChanged()
    {
        if (qz_bundlemanager.GetCachedSpec(name) is { } now && now != Current.Text)
            Forget();
    }
}
