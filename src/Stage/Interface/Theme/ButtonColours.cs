namespace Foothold.Stage;

/// <summary>A painted surface that can be pressed: face gradient, lip, and the colour of its text.</summary>
public readonly record struct ButtonColours(SKColor Top, SKColor Bottom, SKColor Lip, SKColor Text, bool DarkText = false);
