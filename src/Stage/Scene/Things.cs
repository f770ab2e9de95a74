using System.Diagnostics.CodeAnalysis;

namespace Foothold.Stage;

public static class Things
{
    public static bool Exists([NotNullWhen(true)] this Thing? thing) => thing is { IsDestroyed: false };

    /// <summary>The thing, or null once it is destroyed: <c>instance.OrNull()?.Close()</c>.</summary>
    public static T? OrNull<T>(this T? thing)
        where T : Thing => thing.Exists() ? thing : null;
}
