using SkiaSharp;

namespace Foothold.Client;

/// <summary>For developers: one of everything that a record can contain, for trying out storage formats.</summary>
public sealed class TestClass
{
    public string myString = "";
    public string go_id = "";
    public SceneObject? go;
    public Vector3 somePosition;
    public SKColor color;
    public int[] myArray = [2, 43, 12];
}
