using System.Runtime.CompilerServices;

namespace Foothold.Tests;

/// <summary>Many systems have a proxy, which the game must not use for its own server. Behind this one, it would reach nothing.</summary>
static class DeadProxy
{
    [ModuleInitializer]
    internal static void Set() => Environment.SetEnvironmentVariable("http_proxy", "http://127.0.0.1:9");
}
