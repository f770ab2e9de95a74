namespace Foothold.Client;

/// <summary>The reward for coming back every day.</summary>
public sealed partial class qz_attendanceCheck : Component
{
    public static readonly Template Template = new("UI/Final/Attendance_0322", root => root.Add<qz_attendanceCheck>());

    public Action? onClose;

    protected override void OnStarted()
    {
        Object.Destroy();
        onClose?.Invoke();
    }
}
