namespace Foothold.Workshop.Tables;

public enum Target
{
    Men,
    Cars,
    Tanks,
}
