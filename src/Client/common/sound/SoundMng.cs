namespace Foothold.Client;

/// <summary>The sounds of the game by what they are for.</summary>
public sealed partial class SoundMng : Component
{
    public enum BgmType { Login, Village, Battle, Select, Tutorial }
    public enum BtnSoundType { Ok, No, Warn, DropAir, DropLand, Choose }

    public static SoundMng? inst;

    /// <summary>The paintings that cover a change of scene.</summary>
    public string[] bg_image = [.. Enumerable.Range(1, 6).Select(i => $"loading-{i}")];

    protected override void OnCreated() => inst = this;

    public void PlayBgm(BgmType type) { }
    public void StopBgm() { }
}
