namespace Foothold.Stage;

/// <summary>The animatable values of the stage's own types. Other types define their own.</summary>
public sealed partial class Tweens
{
    static readonly Animated<SceneObject, Vector3> position = new(one => one.Position, (one, at) => one.Position = at);
    static readonly Animated<SceneObject, Vector3> localPosition = new(
        one => one.LocalPosition,
        (one, at) => one.LocalPosition = at,
        position
    );
    static readonly Animated<SceneObject, Vector3> scale = new(one => one.LocalScale, (one, size) => one.LocalScale = size);
    static readonly AnimatedRotation rotation = new();
    static readonly Animated<Box, Vector2> place = new(box => box.Position, (box, at) => box.Position = at);
    static readonly Animated<Box, Vector2> shift = new(box => box.Shift, (box, by) => box.Shift = by);
    static readonly Animated<Layer, float> alpha = new(layer => layer.Alpha, (layer, alpha) => layer.Alpha = alpha);
    static readonly Animated<Camera, float> cameraSize = new(camera => camera.Size, (camera, size) => camera.Size = size);
    static readonly Animated<Image, SKColorF> imageColour = new(image => image.Colour, (image, colour) => image.Colour = (SKColor)colour);
    static readonly Animated<Tint, SKColorF> tintColour = new(tint => tint.Colour, (tint, colour) => tint.Colour = (SKColor)colour);
    static readonly Animated<SpriteView, SKColorF> spriteColour = new(view => view.Colour, (view, colour) => view.Colour = (SKColor)colour);

    /// <summary>The object's position in the world.</summary>
    public Motion<Vector3> Position(SceneObject one) => Of(one, position);

    public Motion<Vector3> LocalPosition(SceneObject one) => Of(one, localPosition);

    public Motion<Vector3> Scale(SceneObject one) => Of(one, scale);

    /// <summary>
    /// The object's rotation in degrees, relative to the parent. To takes the shortest turn; By can turn more than once, or for
    /// ever with Loop.Incremental.
    /// </summary>
    public Motion<Vector3> Rotation(SceneObject one) => new(this, one, rotation);

    public Motion<Vector2> Position(Box box) => Of(box, place);

    public Motion<Vector2> Shift(Box box) => Of(box, shift);

    public Motion<float> Alpha(Layer layer) => Of(layer, alpha);

    public Motion<float> Size(Camera camera) => Of(camera, cameraSize);

    public Motion<SKColorF> Colour(Image image) => Of(image, imageColour);

    public Motion<SKColorF> Colour(Tint tint) => Of(tint, tintColour);

    public Motion<SKColorF> Colour(SpriteView view) => Of(view, spriteColour);

    /// <summary>
    /// Moves an object along a smooth curve from its current position through these points, at a constant speed except for the
    /// easing.
    /// </summary>
    /// <param name="looks">Whether it turns in the direction of movement.</param>
    /// <param name="reached">Called at each point: 0 is the start, 1 the first of those given.</param>
    public Tween Along(
        SceneObject one,
        ReadOnlySpan<Vector3> through,
        double seconds,
        Ease ease = Ease.OutQuad,
        bool looks = false,
        Action<int>? reached = null
    ) => Add(new CurveTween(this, one, position, through.ToArray(), seconds, ease, looks, reached));
}
