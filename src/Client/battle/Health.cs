namespace Foothold.Client;

/// <summary>Hit points of everything that can be shot at.</summary>
public sealed partial class Health : Component
{
    public enum Attribute { Etc, Man, Ac, Tank, Wood, Concrete, steel }

    public enum Team { A, B }
}
