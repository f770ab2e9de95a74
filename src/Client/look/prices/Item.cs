namespace Foothold.Client;

/// <summary>What an item's card shows. A reason says why it can't be had.</summary>
public sealed record Item(
    string Picture,
    string Name,
    IReadOnlyList<Price> Prices,
    string Time,
    string Count,
    Mark Mark = Mark.None,
    string Reason = ""
);
