namespace Foothold.Client;

public sealed partial class qz_arrowmove
{
    /// <summary>Follows this object around.</summary>
    public SceneObject? particle
    {
        get;
        set
        {
            field = value;
            value?.SetParent(Object, keepWorldPlace: false);
        }
    }
}
