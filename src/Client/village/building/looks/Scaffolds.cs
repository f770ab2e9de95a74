namespace Foothold.Client;

/// <summary>Scaffolds for building sites. Two builders work at the front, within the scaffold's cells.</summary>
static class Scaffolds
{
    /// <summary>New buildings larger than this use the largest one.</summary>
    public const int LargestNew = 5;

    /// <summary>
    /// The scaffolds for upgrades: the size of the existing walls, and that of the scaffold at their front corner.
    /// </summary>
    static readonly (int Walls, int Scaffold)[] upgrades = [(3, 2), (4, 2), (7, 3)];

    public static IEnumerable<Template> Templates
    {
        get
        {
            for (var width = 1; width <= LargestNew; width++)
            for (var depth = 1; depth <= LargestNew; depth++)
                yield return Scaffold($"Building/Construct_{width}x{depth}", Math.Max(width, depth), default);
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

    static void AddBuilder(SceneObject site, Vector3 position, string work) =>
        VillageLife.AddWorker(new("Builder", site) { LocalPosition = position }).Object.Add<Builder>(builder => builder.work = work);
}
