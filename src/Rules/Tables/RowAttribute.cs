namespace Foothold.Rules;

/// <summary>
/// Marks the number of a row that the code refers to. The workshop checks that the row still has these words: its kind, its
/// nation or its code.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowAttribute(params string[] words) : Attribute
{
    public string[] Words => words;
}
