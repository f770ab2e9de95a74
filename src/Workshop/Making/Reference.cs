namespace Foothold.Workshop.Making;

/// <summary>
/// A name in a content file for something made elsewhere, in the folder "sprites" or "sounds", for example; "icons|sprites"
/// means either.
/// </summary>
/// <param name="Hint">Helps with making whatever is missing.</param>
public sealed record Reference(string File, int Row, string Folder, string Name, string Hint = "")
{
    /// <summary>Instead of a folder: something that the game draws itself, under a name in its code.</summary>
    public const string Code = "the game's code";
}
