using System.Security.Cryptography;

namespace Foothold.Workshop.Making;

/// <summary>Files that the game reads just as people write them.</summary>
public sealed class Copyist(string folder, string from) : IMaker
{
    public string Folder => folder;

    public IEnumerable<Work> Works() => Directory.GetFiles(from).Select(path => new Work(Path.GetFileName(path), () => Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(path))), () => new() { Files = { (Path.GetFileName(path), File.ReadAllBytes(path)) } }));
}
