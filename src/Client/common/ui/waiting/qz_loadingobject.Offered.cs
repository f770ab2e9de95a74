namespace Foothold.Client;

/// <summary>A label whose dots show that the game hasn't stopped.</summary>
public sealed class qz_loadingobject : Component
{
    const float Pace = 0.35f;
    static readonly string[] texts = [.. Enumerable.Range(0, 5).Select(dots => "Now Loading" + new string('.', dots))];

    Label textobj = null!;
    float timestack = Pace;
    int dotnum;

    protected override void OnStarted() => textobj = Object.Need<Label>();

    protected override void OnFrame()
    {
        timestack -= Clock.FrameTime;
        if (timestack > 0)
            return;
        timestack = Pace;
        dotnum = (dotnum + 1) % texts.Length;
        textobj.Text = texts[dotnum];
    }
}
