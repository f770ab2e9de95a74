namespace Foothold.Client;

/// <summary>The gun of a building.</summary>
public sealed partial class BuildingBattle : Component
{
    const int Headings = 16, LeastRest = 2, MostRest = 7;

    /// <summary>What turns, and what carries it.</summary>
    public SpriteView? headSprite, bodySprite;
    public float atkMaxRange, atkMinRange;
    public int level;

    public void Init(SpecBuilding.Info row, int level) => (atkMaxRange, atkMinRange, this.level) = (row.atkMaxRange, row.atkMinRange, level);

    /// <summary>At home the crew looks around.</summary>
    public void MyVillageInit()
    {
        if (headSprite is null) return;
        StopRoutines();
        Run(LookAround(headSprite));
    }

    IEnumerator<Wait> LookAround(SpriteView head)
    {
        while (true)
        {
            yield return Wait.Seconds(World.Effects.Between(LeastRest, MostRest));
            var way = World.Effects.Between(0, 2) == 0 ? 1 : Headings - 1;
            for (var steps = World.Effects.Between(1, 4); steps > 0; steps--)
            {
                head.Heading = (head.Heading + way) % Headings;
                yield return Wait.Seconds(0.12);
            }
        }
    }
}
