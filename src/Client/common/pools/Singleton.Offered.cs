namespace Foothold.Client;

/// <summary>Like MonoSingleton, for classes that aren't components.</summary>
public abstract class Singleton<T>
    where T : new()
{
    public static T Instance { get; } = new();
}
