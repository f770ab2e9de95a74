namespace Foothold.Stage;

/// <summary>This machine has no display, or none that we may use.</summary>
public sealed class NoWindowException(string? reason) : Exception(reason);
