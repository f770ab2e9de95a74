namespace Foothold.Stage;

/// <summary>The events in a component's life.</summary>
[Flags]
enum LifecycleEvents
{
    Created = 1,
    Enabled = 2,
    Started = 4,
    PhysicsStep = 8,
    Frame = 16,
    LateFrame = 32,
    Disabled = 64,
    Destroyed = 128,
    Paused = 256,
    Resumed = 512,
}
