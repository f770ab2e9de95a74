namespace Foothold.Client;

public sealed partial class qz_arrowmove
{
    /// <summary>Goes wherever this goes.</summary>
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
