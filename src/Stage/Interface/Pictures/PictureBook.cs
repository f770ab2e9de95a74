namespace Foothold.Stage;

/// <summary>
/// All pictures of the interface by name: icons and portraits drawn in code, files made by the workshop, and the sprites of
/// the field.
/// </summary>
public sealed class PictureBook(World world)
{
    readonly Dictionary<string, Picture> known = [];

    /// <summary>The folders with the workshop's icons and paintings.</summary>
    public string[] Folders { get; set; } = [];

    /// <summary>Finds pictures that the game draws itself.</summary>
    public Func<string, DrawnPicture?> Drawn { private get; set; } = static _ => null;

    /// <summary>Alternative names, and what they currently stand for.</summary>
    public IReadOnlyDictionary<string, string> Aliases
    {
        private get;
        set
        {
            field = value;
            foreach (var name in value.Keys)
                known.Remove(name);
        }
    } = new Dictionary<string, string>();

    public Picture this[string name]
    {
        get
        {
            if (!known.TryGetValue(name, out var picture))
            {
                picture = Find(name);
                known[name] = picture;
            }
            return picture;
        }
    }

    Picture Find(string name)
    {
        if (Aliases.TryGetValue(name, out var alias))
            return this[alias];
        if (Icons.Find(name) is { } icon)
            return new DrawnPicture(icon) { FollowsReadingDirection = Icons.FollowsReadingDirection(name) };
        if (Drawn(name) is { } drawn)
            return drawn;
        foreach (var folder in Folders)
            if ((Open(Path.Combine(folder, $"{name}.png")) ?? Open(Path.Combine(folder, $"{name}.webp"))) is { } file)
                return file;
        if (world.Sprites.Still(name) is { } sprite)
            return sprite;
        Log.Error($"There is no picture {name}.");
        return new DrawnPicture(Icons.Unknown);
    }

    static FilePicture? Open(string file)
    {
        if (!File.Exists(file))
            return null;
        using var codec = SKCodec.Create(file);
        return codec is null ? null : new(file, SKRectI.Create(codec.Info.Width, codec.Info.Height));
    }
}
