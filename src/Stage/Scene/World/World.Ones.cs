namespace Foothold.Stage;

/// <summary>Objects that exist once in each game, found by their type.</summary>
public sealed partial class World
{
    readonly Belongings ones = new();

    /// <summary>Everything that belongs to the signed-in player. A new login replaces it as a whole.</summary>
    public Belongings? Session;

    /// <summary>The component of this type that was created last, until it is destroyed.</summary>
    public static T? The<T>()
        where T : Component => current?.ones.Find<T>();

    /// <summary>The game's own object of this type.</summary>
    public T Of<T>()
        where T : class, new() => ones.Of<T>();

    void Register(Component component) => ones[component.GetType()] = component;

    void Unregister(Component component)
    {
        ref var place = ref ones[component.GetType()];
        if (place == component)
            place = null;
    }
}
