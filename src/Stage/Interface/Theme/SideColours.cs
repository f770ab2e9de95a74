namespace Foothold.Stage;

/// <summary>The colours of a side: four tones of painted steel, and the two halves and the symbol of its emblem.</summary>
public readonly record struct SideColours(
    SKColor High,
    SKColor Main,
    SKColor Low,
    SKColor Deep,
    SKColor Flag,
    SKColor FlagSide,
    string Sign
);
