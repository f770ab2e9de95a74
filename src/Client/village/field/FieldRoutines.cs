namespace Foothold.Client;

/// <summary>
/// Runs what belongs to the current field: it is part of the field's scene and ends with it. The managers, which outlive every field,
/// start their work on a field here.
/// </summary>
public sealed class FieldRoutines : Component
{
    public static FieldRoutines Now => World.The<FieldRoutines>() ?? new SceneObject("Routines").Add<FieldRoutines>();
}
