namespace Foothold.Client;

/// <summary>What an item's card shows. If it isn't available, the reason says why.</summary>
public sealed record Item(
    string Picture,
    string Name,
    IReadOnlyList<Price> Prices,
    string Time,
    string Count,
    Mark Mark = Mark.None,
    string Reason = ""
);
