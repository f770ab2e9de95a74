namespace Foothold.Client;

/// <summary>For developers: marks objects for trying out packed pictures.</summary>
public sealed class TestCompression : Component;
