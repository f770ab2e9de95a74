namespace Foothold.Stage;

/// <summary>Thrown if this machine has no display, or none that the program is allowed to use.</summary>
public sealed class NoWindowException(string? reason) : Exception(reason);
