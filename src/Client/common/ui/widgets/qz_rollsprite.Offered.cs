namespace Foothold.Client;

/// <summary>Cycles through pictures.</summary>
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
            Object.Require<Image>().Picture = rollSprites[currentIndex];
        }
    }
}
