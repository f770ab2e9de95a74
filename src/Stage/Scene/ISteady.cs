namespace Foothold.Stage;

/// <summary>
/// Marks components that live from physics step to physics step: their routines, their delayed calls and the value animations
/// of their objects go on with the steps instead of with the frames. So what they do doesn't depend on how fast a machine draws.
/// </summary>
public interface ISteady;
