namespace Foothold.Stage;

public enum Weight
{
    Medium,
    Bold,
    Heavy,
}
