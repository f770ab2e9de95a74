namespace Foothold.Client;

/// <summary>Gives a button a sound of its own instead of the usual one.</summary>
public sealed class BtnSoundCtr : Component
{
    public enum BtnSoundType
    {
        Ok,
        No,
        Warn,
        DropAir,
        DropLand,
        Choose,
    }

    public BtnSoundType btnSoundType;

    protected override void OnCreated() => Object.Require<Button>().Clicked += ClickSound;

    public void ClickSound() =>
        SoundMng.inst.OrNull()?.BtnSound(Enum.IsDefined(btnSoundType) ? (SoundMng.BtnSoundType)btnSoundType : SoundMng.BtnSoundType.Ok);
}
