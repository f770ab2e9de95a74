namespace Foothold.Client;

public static partial class TFUtil
{
    /// <summary>All pictures of a folder of the content, by their names.</summary>
    public static Dictionary<string, Picture> GetSprite(string path) =>
        Directory
            .EnumerateFiles(Path.Combine(Game.Content, path))
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .ToDictionary(name => name, qz_imagepreloader.GetSprite);
}
