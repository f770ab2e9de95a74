namespace Foothold.Stage;

/// <summary>The game's names for the 32 layers of objects. Queries and cameras take masks with one bit for each layer.</summary>
public sealed class LayerNames
{
    public const uint All = uint.MaxValue;

    readonly Dictionary<string, int> known = [];

    public int this[string name] =>
        known.TryGetValue(name, out var layer) ? layer : throw new ArgumentException($"No layer is called {name}.");

    public void Add(int layer, string name)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)layer, 31u);
        known.Add(name, layer);
    }

    public uint Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0u;
        foreach (var name in names)
            mask |= 1u << this[name];
        return mask;
    }
}
