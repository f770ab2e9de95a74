namespace Foothold.Client;

/// <summary>Throws the object that it belongs to at a target.</summary>
public sealed class Curve : Component, IFixedStep
{
    public delegate void onCompleteDele();

    readonly Flight flight = new();
    onCompleteDele? _callCompleteMethod;
    public SceneObject? target;

    /// <param name="time">The seconds until the highest point of the arc. The whole flight takes twice as long.</param>
    /// <param name="_y">The height of the arc.</param>
    public void Init(float time, float _y, onCompleteDele? cpl)
    {
        _callCompleteMethod = cpl;
        var from = Object.Position;
        var to = target!.Position;
        flight.Begin(Object, null, from, to, Flight.LengthOf(from, to) / (2 * time), height: _y);
    }

    protected override void OnPhysicsStep()
    {
        if (flight.Move((float)Clock.Step))
            _callCompleteMethod?.Invoke();
    }
}
