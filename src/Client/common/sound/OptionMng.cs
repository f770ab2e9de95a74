namespace Foothold.Client;

/// <summary>Waits for the first frame before setting up the sounds.</summary>
public sealed class OptionMng : Component
{
    public static OptionMng? inst => World.The<OptionMng>();

    protected override void OnStarted() => Run(WakeSound());

    IEnumerator<Wait> WakeSound()
    {
        yield return Wait.EndOfFrame;
        Object.Require<SoundMng>().Enabled = true;
    }
}
