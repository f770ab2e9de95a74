namespace Foothold.Client;

/// <summary>Shows one picture after the other, round and round.</summary>
public sealed class qz_rollsprite : Component
{
    public List<string> rollSprites = [];
    public float changeTime = 0.3f;
    public int currentIndex;

    protected override void OnEnabled() => Run(Roll());

    IEnumerator<Wait> Roll()
    {
        while (true)
        {
            yield return Wait.Seconds(changeTime);
            currentIndex = (currentIndex + 1) % rollSprites.Count;
            Object.Need<Image>().Picture = rollSprites[currentIndex];
        }
    }
}
