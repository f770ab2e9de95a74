namespace Foothold.Stage;

/// <summary>The four tones of painted steel, and the two halves and the sign of its emblem.</summary>
public readonly record struct Coat(SKColor High, SKColor Main, SKColor Low, SKColor Deep, SKColor Flag, SKColor FlagSide, string Sign);
