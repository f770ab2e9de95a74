namespace Foothold.Workshop.Tables;

/// <summary>Who reads a finished table. What is built in has no versions: it comes with the game itself.</summary>
public enum Reader
{
    Game,
    Server,
    BuiltIn,
    Workshop,
}
