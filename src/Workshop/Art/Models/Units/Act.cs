namespace Foothold.Workshop.Art.Models;

public enum Act
{
    Idle,
    Walk,
    Fire,
    Fall,
}
