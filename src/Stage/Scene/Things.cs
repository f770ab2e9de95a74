using System.Diagnostics.CodeAnalysis;

namespace Foothold.Stage;

public static class Things
{
    public static bool Exists([NotNullWhen(true)] this Thing? thing) => thing is { IsDestroyed: false };

    /// <summary>The thing, or null once it is destroyed: <c>instance.OrNone()?.Close()</c>.</summary>
    public static T? OrNone<T>(this T? thing)
        where T : Thing => thing.Exists() ? thing : null;
}
