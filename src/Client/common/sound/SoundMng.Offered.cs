namespace Foothold.Client;

public sealed partial class SoundMng
{
    public Music GetAudioSource() => bgmSound;
}
