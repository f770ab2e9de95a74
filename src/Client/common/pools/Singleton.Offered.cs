namespace Foothold.Client;

/// <summary>The same for what is no component.</summary>
public abstract class Singleton<T>
    where T : new()
{
    public static T Instance { get; } = new();
}
