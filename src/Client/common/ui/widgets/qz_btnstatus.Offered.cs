namespace Foothold.Client;

/// <summary>Logs when the mouse enters and leaves.</summary>
public sealed class qz_btnstatus : Component
{
    protected override void OnCreated()
    {
        var control = Object.Require<Control>();
        control.Entered += () => Log.Debug("Btnstatus : Enter");
        control.Left += () => Log.Debug("Btnstatus : Out");
    }
}
