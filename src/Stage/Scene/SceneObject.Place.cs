namespace Foothold.Stage;

/// <summary>The object's position. x and z are on the ground, y is up; one unit is one cell.</summary>
public sealed partial class SceneObject
{
    Vector3 localPosition;
    Vector3 localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 matrix;
    bool isMatrixValid;

    /// <summary>Increases whenever this object or one above it is moved.</summary>
    public int MoveCount { get; private set; }

    /// <summary>Tells colliders that they have moved, so that they don't have to be checked one by one before each query.</summary>
    internal event Action? HasMoved;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;
            localPosition = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            Moved();
        }
    }

    /// <summary>The rotation in degrees: x tips forward, y turns on the ground, z tilts sideways.</summary>
    public Vector3 LocalAngles
    {
        get => Angles.Of(localRotation);
        set => LocalRotation = Angles.Turn(value);
    }

    public Vector3 Position
    {
        get => Matrix.Translation;
        set
        {
            if (Parent is { Matrix.IsIdentity: false } && Matrix4x4.Invert(Parent.Matrix, out var back))
                value = Vector3.Transform(value, back);
            LocalPosition = value;
        }
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 WorldScale => Parent is null ? localScale : localScale * Parent.WorldScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 Matrix
    {
        get
        {
            if (isMatrixValid)
                return matrix;
            matrix =
                Matrix4x4.CreateScale(localScale)
                * Matrix4x4.CreateFromQuaternion(localRotation)
                * Matrix4x4.CreateTranslation(localPosition);
            if (Parent is not null)
                matrix *= Parent.Matrix;
            isMatrixValid = true;
            return matrix;
        }
    }

    void Moved()
    {
        isMatrixValid = false;
        MoveCount++;
        HasMoved?.Invoke();
        foreach (var child in children)
            child.Moved();
    }
}
