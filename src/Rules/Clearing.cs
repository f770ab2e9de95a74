namespace Foothold.Rules;

/// <summary>Trees and rocks that are cleared away.</summary>
public static class Clearing
{
    /// <summary>People lose things under them.</summary>
    public const int MostGems = 3;
}
