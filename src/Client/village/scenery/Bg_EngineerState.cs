namespace Foothold.Client;

/// <summary>Directs an engineer: walking, or working in one direction.</summary>
public sealed partial class Bg_EngineerState : Component
{
    public SceneObject? avatar;
    public Figure? anim;
    public float inputV;
    public float inputH;

    protected override void OnCreated()
    {
        avatar ??= Object;
        anim = avatar.Get<Figure>();
    }

    protected override void OnFrame()
    {
        if (anim is null)
            return;
        anim.inputH = inputH;
        anim.inputV = inputV;
    }

    public void walkN()
    {
        inputV = 1;
        inputH = 0;
    }

    public void walkE()
    {
        inputV = 0;
        inputH = 1;
    }

    public void walkS()
    {
        inputV = -1;
        inputH = 0;
    }

    public void walkW()
    {
        inputV = 0;
        inputH = -1;
    }

    public void workN() => Stand("Ani_Engineer_Work00");

    public void workE() => Stand("Ani_Engineer_Work01");

    public void workS() => Stand("Ani_Engineer_Work02");

    public void workW() => Stand("Ani_Engineer_Work03");

    void Stand(string state)
    {
        inputV = inputH = 0;
        anim?.Play(state);
    }
}
