namespace Foothold.Stage;

/// <summary>This machine has no display, or none we are allowed to use.</summary>
public sealed class NoWindowException(string? reason) : Exception(reason);
