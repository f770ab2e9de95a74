namespace Foothold.Workshop.Tables;

/// <summary>Who reads a finished table. Built-in ones have no versions: they ship with the game itself.</summary>
public enum Reader
{
    Game,
    Server,
    BuiltIn,
    Workshop,
}
