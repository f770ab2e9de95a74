using System.Reflection;
using System.Runtime.CompilerServices;
using Foothold.Client;
using Xunit;

namespace Foothold.Tests;

/// <summary>All state that changes belongs to a game, a session, a field or a component, and is discarded with it.</summary>
public sealed class OwnerTests
{
    /// <summary>The static fields that all games in the process share: drawings made once, table numbers.</summary>
    static readonly string[] shared = ["Portraits.cache", "SpecTables.count"];

    [Fact]
    public void No_static_field_can_change() =>
        Assert.Empty(
            from type in typeof(Game).Assembly.GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute))
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && (!field.IsInitOnly || CanChange(field.FieldType))
            let name = $"{type.Name}.{field.Name}"
            where !shared.Contains(name)
            select name
        );

    /// <summary>Whether a collection can change. Constant ones are arrays or frozen.</summary>
    static bool CanChange(Type type) =>
        !type.IsArray
        && type.Namespace is { } place
        && place.StartsWith("System.Collections", StringComparison.Ordinal)
        && !place.EndsWith("Frozen", StringComparison.Ordinal)
        && !type.Name.StartsWith("IReadOnly", StringComparison.Ordinal);
}
