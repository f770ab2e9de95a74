namespace Foothold.Client;

/// <summary>A builder who works while there is a scaffold, with a break now and then.</summary>
public sealed class Builder : Component
{
    public string work = "";

    protected override void OnStarted() => Run(Toil(Object.Require<Figure>()));

    IEnumerator<Wait> Toil(Figure figure)
    {
        while (true)
        {
            figure.Play(work);
            yield return Wait.Seconds(World.CosmeticDice.Between(5f, 9f));
            figure.Play(Figure.Rest);
            yield return Wait.Seconds(World.CosmeticDice.Between(0.8f, 2f));
        }
    }
}
