namespace Foothold.Client;

public sealed partial class qz_arrowmove
{
    /// <summary>An object that moves with the arrow.</summary>
    public SceneObject? particle
    {
        get;
        set
        {
            field = value;
            value?.SetParent(Object, keepWorldPlace: false);
            value?.LocalPosition = default;
        }
    }
}
