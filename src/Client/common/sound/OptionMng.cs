namespace Foothold.Client;

/// <summary>Lets the first frame pass before the sounds are set up.</summary>
public sealed class OptionMng : Component
{
    public static OptionMng? inst => World.The<OptionMng>();

    protected override void OnStarted() => Run(WakeSound());

    IEnumerator<Wait> WakeSound()
    {
        yield return Wait.EndOfFrame;
        Object.Need<SoundMng>().Enabled = true;
    }
}
