namespace Foothold.Client;

/// <summary>A component that exists once, created on first use.</summary>
public abstract class MonoSingleton<T> : Component
    where T : MonoSingleton<T>, new()
{
    public static T Instance => World.Current.All<T>().FirstOrDefault() ?? Make();

    static T Make()
    {
        var holder = new SceneObject("@" + typeof(T).FullName);
        holder.Persist();
        return holder.Add<T>();
    }
}
