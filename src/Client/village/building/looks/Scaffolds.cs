namespace Foothold.Client;

/// <summary>What stands where people build. Two of them work at its front, inside of the cells that it takes.</summary>
static class Scaffolds
{
    /// <summary>What is new and larger has the largest one.</summary>
    public const int LargestNew = 5;

    /// <summary>Over walls that stand already: their size, and that of the scaffold before their front corner.</summary>
    static readonly (int Walls, int Scaffold)[] upgrades = [(3, 2), (4, 2), (7, 3)];

    public static IEnumerable<Template> Templates
    {
        get
        {
            for (var wide = 1; wide <= LargestNew; wide++)
            for (var deep = 1; deep <= LargestNew; deep++)
                yield return Scaffold($"Building/Construct_{wide}x{deep}", Math.Max(wide, deep), default);
            foreach (var (walls, scaffold) in upgrades)
                yield return Scaffold($"Building/Upgrade_{walls}x{walls}", scaffold, new Vector3(-1, 0, -1) * (walls - scaffold) / 2);
            yield return BuildingCover.Template;
        }
    }

    static Template Scaffold(string path, int size, Vector3 middle) =>
        new(
            path,
            root =>
            {
                var site = new SceneObject("Site", root) { LocalPosition = middle };
                site.Add<SpriteView>(view => view.Picture = root.World.Sprites[$"scaffold-{BuildingModels.Nearest(size)}"]);
                if (size < 2)
                    return;
                var edge = size / 2f - 0.3f;
                AddBuilder(site, new(-edge, 0, 0.3f), "Ani_Engineer_Work00");
                AddBuilder(site, new(edge / 3, 0, -edge), "Ani_Engineer_Work03");
            }
        );

    static void AddBuilder(SceneObject site, Vector3 place, string work) =>
        VillageLife.AddWorker(new("Builder", site) { LocalPosition = place }).Object.Add<Builder>(builder => builder.work = work);
}
