namespace Foothold.Client;

/// <summary>One resource of a price, and whether the player has too little of it.</summary>
public readonly record struct Price(string Resource, string Amount, bool IsShort = false);
