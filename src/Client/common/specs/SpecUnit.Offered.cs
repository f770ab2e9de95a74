namespace Foothold.Client;

public abstract partial class SpecUnit
{
    public sealed partial class Info
    {
        public float tosteel => toSteel;
    }

    public static int totalUnitCount => table.Content.Length;

    public static Info[] GetSpec(string nation) => table.Content;
}
