namespace Foothold.Client;

/// <summary>Shows one picture after the other, round and round.</summary>
public sealed class qz_rollsprite : Component
{
    public List<string> rollSprites = [];
    public Image myImage = null!;
    public float changeTime = 0.3f;
    public float timestack;
    public int currentIndex;

    protected override void OnStarted() => myImage = Object.Need<Image>();

    protected override void OnFrame()
    {
        timestack += Clock.FrameTime;
        if (timestack < changeTime || rollSprites.Count == 0)
            return;
        timestack = 0;
        currentIndex = (currentIndex + 1) % rollSprites.Count;
        myImage.Picture = rollSprites[currentIndex];
    }
}
