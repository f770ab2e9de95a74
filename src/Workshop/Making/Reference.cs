namespace Foothold.Workshop.Making;

/// <summary>
/// A name that a content file uses for something that another room makes: "sprites", "sounds", "icons|sprites" for either.
/// </summary>
/// <param name="Hint">For whoever has to make what is missing.</param>
public sealed record Reference(string File, int Row, string Folder, string Name, string Hint = "");
