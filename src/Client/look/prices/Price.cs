namespace Foothold.Client;

/// <summary>One resource of a price, and whether the player has too little of it.</summary>
/// <param name="Name">Appears while the pointer is over the resource; nothing if it is empty.</param>
public readonly record struct Price(string Resource, string Amount, bool IsShort = false, string Name = "");
