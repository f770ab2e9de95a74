namespace Foothold.Client;

/// <summary>Throws the object that it belongs to at a target, so that the object lands after the given time.</summary>
public sealed class Curve : Component, IFixedStep
{
    public delegate void onCompleteDele();

    readonly Flight flight = new();
    onCompleteDele? _callCompleteMethod;
    public SceneObject? target;

    /// <param name="_y">The height of the arc.</param>
    public void Init(float time, float _y, onCompleteDele? cpl)
    {
        _callCompleteMethod = cpl;
        var from = Object.Position;
        var to = target!.Position;
        flight.Begin(Object, null, from, to, Flight.LengthOf(from, to) / time, height: _y);
    }

    protected override void OnPhysicsStep()
    {
        if (flight.Move((float)Clock.Step))
            _callCompleteMethod?.Invoke();
    }
}
