namespace Foothold.Stage;

/// <summary>
/// Marks components that run on physics steps: their routines, delayed calls and object animations advance with the steps
/// instead of the frames. That way, what they do doesn't depend on the machine's frame rate.
/// </summary>
public interface IFixedStep;
