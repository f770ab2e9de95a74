namespace Foothold.Client;

/// <summary>Marks objects for trying out packed pictures.</summary>
public sealed class TestCompression : Component;
