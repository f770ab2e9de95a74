using System.Globalization;
using System.Text;
using Foothold.Client;
using Foothold.Rules;
using ICSharpCode.SharpZipLib.BZip2;
using Xunit;

namespace Foothold.Tests;

/// <summary>The files of recorded battles, from this client and from others.</summary>
public sealed class ReplayFileTests
{
    /// <summary>
    /// A file with the line "9$2.5" and the head {"recordEndTime":2.5}, packed by the bzip2 that every system has.
    /// </summary>
    const string Foreign =
        "QlpoOTFBWSZTWWupEC4AAAT/gHtAAgAUARIwAgAEAD4jnAogAFDGAAAAAGqP1IAHqNpA02UrJAMoPYtxQ9PGI4VQioH7MtAwoaQD/NRg4ZJh5/i7kinChINdSIFw";

    /// <summary>A packed file with 32 MB and one byte of zeros.</summary>
    const string Nothing = "QlpoOTFBWSZTWWn4tysBAQJAAMAAAAggADCAKRs0AQDRAIBxdyRThQkGn4tysA==";

    static byte[] Recording(string head = """{"recordEndTime":2.5}""", params string[] lines)
    {
        var tape = new RecordTape();
        foreach (var line in lines)
            tape.Add(Encoding.UTF8.GetBytes(line));
        return ReplayFile.Pack(tape, head);
    }

    static byte[] Zip(byte[] plain)
    {
        var packed = new MemoryStream();
        using (var to = new BZip2OutputStream(packed))
            to.Write(plain);
        return packed.ToArray();
    }

    [Fact]
    public void A_file_packed_by_another_program_is_read()
    {
        var (head, records) = ReplayFile.Unpack(Convert.FromBase64String(Foreign));
        Assert.Equal(
            (2.5f, RecordType.RECORD_END, 2.5f),
            (head["recordEndTime"].Float, Assert.Single(records).recordType, records[0].recordTime)
        );
    }

    [Fact]
    public void Lines_of_any_length_can_be_packed_and_unpacked()
    {
        var dice = new Random(1);
        string Text(int length) => string.Concat(Enumerable.Range(0, length).Select(_ => (char)dice.Next('a', 'ÿ')));
        var lines = Enumerable.Range(0, 1500).Select(i => $"11${i}${Text(i % 200)}$1").Append($"11$1${Text(70_000)}$1").ToArray();
        var (_, records) = ReplayFile.Unpack(Recording(lines: lines));
        Assert.Equal(lines, records.Select(record => qz_demomanager.RecordToStringPacket(record)));
    }

    [Fact]
    public void A_damaged_file_is_never_taken_for_a_battle()
    {
        var whole = Recording(lines: [.. Enumerable.Range(0, 50).Select(i => $"5${i}$0.5${i}")]);
        for (var at = 0; at < whole.Length; at++)
        {
            Assert.Throws<InvalidDataException>(() => ReplayFile.Unpack(whole[..at]));
            var damaged = whole.ToArray();
            damaged[at] ^= (byte)(1 << (at % 8));
            try
            {
                // The size of its blocks and the last few bits mean nothing to a file as short as this
                Assert.Equal(50, ReplayFile.Unpack(damaged).Records.Count);
                Assert.True(at == 3 || at == whole.Length - 1, $"Byte {at} can be changed");
            }
            catch (InvalidDataException)
            {
                // The damage was noticed
            }
        }
    }

    public static TheoryData<string, byte[]> Bombs =>
        new()
        {
            { "unpacks to more than the maximum size", Convert.FromBase64String(Nothing) },
            { "is longer than any battle", new byte[ReplayFile.MaxPackedBytes + 1] },
            {
                "has a hundred nested lists",
                Zip([.. Enumerable.Repeat<byte[]>([JsonBinary.Array, 1, 0, 0, 0], 100).SelectMany(part => part)])
            },
            { "claims to have two billion lines", Zip([JsonBinary.Array, 255, 255, 255, 127]) },
            { "has a negative number of lines", Zip([JsonBinary.Array, 255, 255, 255, 255]) },
            { "claims to have a huge text", Zip([JsonBinary.Text, 255, 255, 255, 255, 7, 65]) },
            { "has a length that never ends", Zip([JsonBinary.Text, 255, 255, 255, 255, 255, 255]) },
            { "has a node of an unknown kind", Zip([9]) },
            { "is a valid tree, but not a battle", Zip([JsonBinary.Text, 1, 65]) },
            { "has a damaged head", Recording("[1", "9$1") },
            { "has an invalid line", Recording(lines: "half$a$line") },
            { "has a soldier that is damaged", Recording(lines: "2$1$rifleman$0$0$0.5|a|1|1|X|1$0") },
            { "has a hundred thousand soldiers", Recording(lines: [.. Enumerable.Repeat("2$1$rifleman$0$0$0.5|1|1|1|X|1$0", 100_000)]) },
            { "has ten thousand boats", Crowd(i => $"0$LandingCraft$0$0$20${i % 180}") },
            { "has ten thousand shells", Crowd(i => $"8$1$weapon_skill_00$0$0$0$9$0$9$100|0|1${i % 180}") },
            { "has ten thousand boxes of loot", Crowd(i => $"13${i}$9$9$0${i % 180}") },
            { "has ten thousand shots within a second", Crowd(i => $"3$1$2$9$9$0$0$1$$60.{i % 10}") },
            { "has ten thousand shots out of order", Crowd(i => $"3$1$2$9$9$0$0$1$${(i == 0 ? 180 : i % 180)}") },
        };

    static byte[] Crowd(Func<int, string> line) => Recording(lines: [.. Enumerable.Range(0, 10_000).Select(line)]);

    [Theory]
    [MemberData(nameof(Bombs), DisableDiscoveryEnumeration = true)]
    public void Harmful_files_are_refused(string what, byte[] packed)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<InvalidDataException>(() => ReplayFile.Unpack(packed));
        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 150 << 20, $"A file that {what} takes all memory");
    }

    [Theory]
    [InlineData("5", JsonBinary.Int)]
    [InlineData("-2147483648", JsonBinary.Int)]
    [InlineData("5.5", JsonBinary.Float)]
    [InlineData("0.123456789", JsonBinary.Double)]
    [InlineData("true", JsonBinary.Bool)]
    [InlineData("True", JsonBinary.Text)]
    [InlineData("05", JsonBinary.Text)]
    [InlineData("5,5", JsonBinary.Text)]
    [InlineData("", JsonBinary.Text)]
    public void A_value_is_a_number_only_if_it_comes_back_as_the_same_text(string text, byte tag)
    {
        var usual = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("de-DE");
        try
        {
            var tree = Json.NewObject();
            tree["list"] = Json.NewArray([text, text]);
            var bytes = new MemoryStream();
            JsonBinary.Write(tree, new(bytes));
            Assert.Equal(tag, bytes.ToArray()[1 + 4 + 5 + 1 + 4]);
            bytes.Position = 0;
            Assert.Equal(tree.ToString(), JsonBinary.Read(bytes).ToString());
        }
        finally
        {
            CultureInfo.CurrentCulture = usual;
        }
    }
}
