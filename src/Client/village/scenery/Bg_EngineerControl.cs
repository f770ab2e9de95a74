namespace Foothold.Client;

/// <summary>Steers an engineer with the keyboard, to try out walking and working.</summary>
public sealed class Bg_EngineerControl : Component
{
    const float Speed = 50;

    public Figure? anim;
    public float inputH;
    public float inputV;
    public bool work;

    protected override void OnCreated() => anim = Object.GetInChildren<Figure>().FirstOrDefault();

    protected override void OnFrame()
    {
        if (anim is null)
            return;
        if (World.Input.Pressed(Key.Space) && World.CosmeticDice.Next() < 0.5f)
            anim.Play("Ani_Engineer_Work02");
        work = World.Input.Keys.Any(key => key.With.HasFlag(Modifiers.Shift));
        if (work)
            Log.Debug("pressed true");
        inputH = Axis(Key.Left, Key.Right);
        inputV = Axis(Key.Down, Key.Up);
        anim.inputH = inputH;
        anim.inputV = inputV;
        anim.work = work;
        Object.Position += new Vector3(inputV, 0, -inputH) * Speed * Clock.FrameTime * Clock.FrameTime;
    }

    /// <summary>Returns 1, -1 or 0 for a pair of keys. The system repeats a key that is held down.</summary>
    float Axis(Key less, Key more) =>
        World.Input.Keys.Any(key => key.Key == more) ? 1
        : World.Input.Keys.Any(key => key.Key == less) ? -1
        : 0;
}
