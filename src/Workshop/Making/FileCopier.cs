/*
 * Turns each file in a source folder into a job that copies its bytes unchanged under the same
 * name.
 */
using System.Security.Cryptography;

namespace Foothold.Workshop.Making;

/// <summary>Files that the game reads exactly as people write them.</summary>
public sealed class FileCopier(string folder, string source) : IMaker
{
    public string Folder => folder;

    /// <summary>
    /// Subfolders are left out. The key hashes only the bytes, so touching a file without changing
    /// it copies nothing.
    /// </summary>
    public IEnumerable<Job> Jobs() =>
        from path in Directory.GetFiles(source)
        let name = Path.GetFileName(path)
        select new Job(
            name,
            () => Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(path))),
            () => new() { Files = { (name, File.ReadAllBytes(path)) } }
        );
}
