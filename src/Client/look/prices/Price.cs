namespace Foothold.Client;

/// <summary>One resource of a price, and whether there is too little of it.</summary>
public readonly record struct Price(string Resource, string Amount, bool IsShort = false);
