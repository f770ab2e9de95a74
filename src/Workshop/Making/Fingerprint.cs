using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Foothold.Workshop.Making;

/// <summary>Condenses everything a result depends on into one short text.</summary>
public sealed partial class Fingerprint : IDisposable
{
    static readonly ConcurrentDictionary<string, string> meanings = [];
    readonly IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

    public Fingerprint Add(string text) => Add<char>(text).Add<int>([text.Length]);

    public Fingerprint Add<T>(ReadOnlySpan<T> values)
        where T : unmanaged
    {
        hash.AppendData(MemoryMarshal.AsBytes(values));
        return this;
    }

    /// <summary>
    /// Adds the workshop's own sources, by file or folder: "Art/Light/" for everything in it. When they change, everything
    /// that depends on them is made again.
    /// </summary>
    public Fingerprint AddSources(params ReadOnlySpan<string> places)
    {
        foreach (var place in places)
        {
            var files = Sources.In(place).ToArray();
            if (files.Length == 0)
                throw new ArgumentException($"The workshop has no sources in {place}.");
            foreach (var file in files)
                Add(meanings.GetOrAdd(file, static file => Meaning(Sources.Read(file))));
        }
        return this;
    }

    /// <summary>The code without anything that can't change the result: comments and line breaks.</summary>
    public static string Meaning(string code) => Trifle().Replace(code, "$1");

    [GeneratedRegex("""("(?:\\.|[^"\\])*"|'(?:\\.|[^'\\])+')|//[^\n]*|/\*[\s\S]*?\*/|\s+|,(?=\s*[)\]}])""")]
    private static partial Regex Trifle();

    public override string ToString() => Convert.ToHexStringLower(hash.GetCurrentHash().AsSpan(0, 16));

    public void Dispose() => hash.Dispose();
}
