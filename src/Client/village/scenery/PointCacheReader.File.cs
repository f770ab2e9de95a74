using System.Runtime.InteropServices;
using System.Text;

namespace Foothold.Client;

public sealed partial class PointCacheReader
{
    /// <summary>A recorded animation: for each sample, the positions of all points in order.</summary>
    public sealed class PointCacheFile
    {
        const int SignatureLength = 12;

        public string signature = "";
        public int fileVersion;
        public int numPoints;
        public int numSamples;
        public float startFrame;
        public float sampleRate;
        public Vector3[] vertexCoords = [];

        /// <summary>Reads a file; null if it is missing, or shorter than its header says.</summary>
        public static PointCacheFile? Read(string path)
        {
            if (!File.Exists(path))
                return null;
            using var file = new BinaryReader(File.OpenRead(path));
            if (file.BaseStream.Length < SignatureLength + 5 * sizeof(int))
                return null;
            var read = new PointCacheFile
            {
                signature = Encoding.Latin1.GetString(file.ReadBytes(SignatureLength)),
                fileVersion = file.ReadInt32(),
                numPoints = file.ReadInt32(),
                startFrame = file.ReadSingle(),
                sampleRate = file.ReadSingle(),
                numSamples = file.ReadInt32(),
            };
            var points = (long)read.numPoints * read.numSamples;
            if (
                read.numPoints < 0
                || read.numSamples < 0
                || points > (file.BaseStream.Length - file.BaseStream.Position) / (3 * sizeof(float))
            )
                return null;
            read.vertexCoords = new Vector3[points];
            file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(read.vertexCoords.AsSpan()));
            return read;
        }
    }
}
