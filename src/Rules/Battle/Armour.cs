namespace Foothold.Rules;

/// <summary>The kinds of armour, named as in the tables.</summary>
public enum Armour
{
    Etc,
    Man,
    Ac,
    Tank,
    Wood,
    Concrete,
    steel,
}
