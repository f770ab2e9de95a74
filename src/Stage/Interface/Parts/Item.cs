namespace Foothold.Stage;

public enum Mark { None, New, Selected, Locked, SoldOut }

/// <summary>What an item's card shows. A reason says why it can't be had.</summary>
public sealed record Item(string Picture, string Name, IReadOnlyList<Price> Prices, string Time, string Count, Mark Mark = Mark.None, string Reason = "");

/// <summary>One resource of a price, and whether there is too little of it.</summary>
public readonly record struct Price(string Resource, string Amount, bool IsShort = false);
