using System.Reflection;
using System.Runtime.CompilerServices;
using Foothold.Client;
using Xunit;

namespace Foothold.Tests;

/// <summary>Whatever changes belongs to a game, a player or a field, and goes with it: in Launch, Session or Site, or in a component.</summary>
public sealed class OwnerTests
{
    /// <summary>The same for all games of a program.</summary>
    static readonly string[] shared = ["<Content>k__BackingField", "levels", "count"];

    [Fact]
    public void Nothing_outlives_its_owner() =>
        Assert.Empty(
            from type in typeof(Game).Assembly.GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute))
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && (!field.IsInitOnly || Grows(field.FieldType)) && !shared.Contains(field.Name)
            select $"{type.Name}.{field.Name}"
        );

    static bool Grows(Type type) =>
        type.IsGenericType
        && type.GetGenericTypeDefinition() is var kind
        && (kind == typeof(List<>) || kind == typeof(HashSet<>) || kind == typeof(Queue<>));
}
