namespace Foothold.Client;

/// <summary>Notes in the log when the mouse comes and goes.</summary>
public sealed class qz_btnstatus : Component
{
    protected override void OnCreated()
    {
        var control = Object.Need<Control>();
        control.Entered += () => Log.Debug("Btnstatus : Enter");
        control.Left += () => Log.Debug("Btnstatus : Out");
    }
}
