namespace Foothold.Client;

/// <summary>The contents of an item's card. If the item isn't available, the reason says why.</summary>
public sealed record Item(
    string Picture,
    string Name,
    IReadOnlyList<Price> Prices,
    string Time,
    string Count,
    Mark Mark = Mark.None,
    string Reason = ""
);
