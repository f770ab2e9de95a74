namespace Foothold.Client;

/// <summary>A shy balloon: when tapped, it jumps and flees to another place.</summary>
public sealed class Bg_Evasion : Component
{
    const float JumpHeight = 5;

    public ClipPlayer? anim;
    public SoundSource? audio;
    public Sound? clickSnd;
    public Vector3[] evasionPos = [];
    public float speed = 1;

    protected override void OnStarted()
    {
        anim = Object.GetInChildren<ClipPlayer>().FirstOrDefault();
        audio = Get<SoundSource>();
    }

    public void OnClick()
    {
        if (evasionPos.Length == 0)
            return;
        anim?.Play("Ani_Balloon01Click");
        Object.Position += new Vector3(0, JumpHeight, 0);
        World.Tweens.Position(Object).Stop().To(World.CosmeticDice.Pick(evasionPos), speed, Ease.InOutQuad);
        audio?.PlayOnce(clickSnd);
    }
}
