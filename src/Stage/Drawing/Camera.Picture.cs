namespace Foothold.Stage;

public sealed partial class Camera
{
    internal void Draw(SKCanvas canvas) { }
}
