namespace Foothold.Client;

public abstract partial class SpecVars
{
    public static Json? Get(string key) => table.IsLoaded && table.Content.Node[key] is { Exists: true } found ? found : Miss<Json>(key);
}
