namespace Foothold.Client;

/// <summary>Marks objects on which packed pictures are tried.</summary>
public sealed class TestCompression : Component;
