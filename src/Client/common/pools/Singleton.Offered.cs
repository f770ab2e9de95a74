namespace Foothold.Client;

/// <summary>The same for what is no component.</summary>
public abstract class Singleton<T>
    where T : new()
{
    static T? instance;

    public static T Instance => instance ??= new();
}
