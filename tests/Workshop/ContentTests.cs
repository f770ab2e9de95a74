using Foothold.Workshop.Making;
using Xunit;

namespace Foothold.Tests;

public sealed class ContentTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    sealed class Maker(params (string Name, string Key)[] jobs) : IMaker
    {
        public string Folder => "things";
        public int Makes;

        public IEnumerable<Job> Jobs() =>
            jobs.Select(job => new Job(
                job.Name,
                () => job.Key,
                () =>
                {
                    Interlocked.Increment(ref Makes);
                    if (job.Key == "broken")
                        throw new InvalidOperationException("not today");
                    var product = new Product { Files = { ($"{job.Name}.txt", [1, 2, 3]) } };
                    product.Add("index.tsv", job.Name, 1.5f);
                    return product;
                }
            ));
    }

    sealed class JobMaker(Job job) : IMaker
    {
        public string Folder => "large";

        public IEnumerable<Job> Jobs() => [job];
    }

    string Index => File.ReadAllText(Path.Combine(folder, "things/index.tsv"));

    string At(string file) => Path.Combine(folder, "things", file);

    IEnumerable<string> Make(params (string, string)[] jobs) => new Content(folder).Make([new Maker(jobs)]).Made.Order();

    [Fact]
    public void Only_changed_files_are_made_again_and_obsolete_ones_are_deleted()
    {
        Assert.Equal(["things/a", "things/b"], Make(("a", "1"), ("b", "1")));
        Assert.Equal("a\t1.5\nb\t1.5\n", Index);
        Assert.Empty(Make(("a", "1"), ("b", "1")));
        Assert.Equal(["things/b"], Make(("a", "1"), ("b", "2")));
        Assert.Empty(Make(("b", "2")));
        Assert.Equal("b\t1.5\n", Index);
        Assert.False(File.Exists(At("a.txt")));
    }

    /// <summary>The game refuses to start without any of the listed files, and file managers come and go.</summary>
    [Fact]
    public void The_list_of_files_names_only_what_was_made()
    {
        File.WriteAllText(Path.Combine(folder, ".DS_Store"), "");
        Make(("a", "1"));
        Assert.Equal("3\tthings/a.txt\n6\tthings/index.tsv\n", File.ReadAllText(Path.Combine(folder, "files.tsv")));
    }

    [Fact]
    public void Duplicate_names_are_an_error()
    {
        var log = new StringWriter();
        Assert.Equal(["things/a"], new Content(folder, log).Make([new Maker(("a", "1"), ("b", "1"), ("a", "2"))]).Failed);
        Assert.StartsWith("two of the things are called \"a\"", log.ToString());
    }

    [Fact]
    public void A_truncated_or_missing_file_is_made_again()
    {
        Make(("a", "1"), ("b", "1"), ("c", "1"));
        File.WriteAllBytes(At("a.txt"), [1]);
        File.Delete(At("b.txt"));
        Assert.Equal(["things/a", "things/b"], Make(("a", "1"), ("b", "1"), ("c", "1")));
        Assert.Equal(3, new FileInfo(At("a.txt")).Length);
    }

    [Fact]
    public void A_new_folder_uses_prebuilt_files_whose_source_is_unchanged()
    {
        var prebuiltFiles = new PrebuiltFiles(Path.Combine(folder, "shelf"), "things");
        Make(("a", "1"), ("b", "1"), ("c", "1"));
        prebuiltFiles.Store(folder);
        Assert.Empty(prebuiltFiles.Outdated(folder));
        File.WriteAllBytes(Path.Combine(folder, "shelf/things/b.txt"), [1]);

        var another = Path.Combine(folder, "another");
        var (made, _) = new Content(another, prebuilt: prebuiltFiles).Make([new Maker(("a", "1"), ("b", "1"), ("c", "2"))]);
        Assert.Equal(["things/b", "things/c"], made.Order());
        Assert.Equal([1, 2, 3], File.ReadAllBytes(Path.Combine(another, "things/a.txt")));
        Assert.Equal(Index, File.ReadAllText(Path.Combine(another, "things/index.tsv")));
        Assert.Equal(["things/c"], prebuiltFiles.Outdated(another));
    }

    [Theory]
    [InlineData("Box(1, 2); // wide", "Box(\n    1,\n    2,\n);", true)]
    [InlineData("Say(\"a // b\");", "Say(\"a //  b\");", false)]
    [InlineData("Box(1, 2);", "Box(12);", false)]
    public void Comments_and_line_breaks_do_not_change_the_meaning_of_code(string one, string other, bool same) =>
        Assert.Equal(same, Fingerprint.Meaning(one) == Fingerprint.Meaning(other));

    [Fact]
    public void After_a_failure_the_next_run_makes_the_rest()
    {
        var (made, failed) = new Content(folder).Make([new Maker(("a", "1"), ("b", "broken"))]);
        Assert.Equal(["things/a"], made);
        Assert.Equal(["things/b"], failed);
        Assert.Equal(["things/b"], Make(("a", "1"), ("b", "1")));
    }

    [Fact]
    public void A_job_without_enough_memory_is_repeated_alone()
    {
        var attempts = 0;
        var maker = new Maker(("a", "1"), ("b", "1"));
        var big = new JobMaker(
            new Job(
                "big",
                () => "1",
                () =>
                    attempts++ == 0
                        ? throw new AggregateException(new OutOfMemoryException())
                        : new Product { Files = { ("big.txt", [1]) } }
            )
        );
        var (made, failed) = new Content(folder).Make([big, maker]);
        Assert.Empty(failed);
        Assert.Equal(["large/big", "things/a", "things/b"], made.Order());
    }

    [Fact]
    public void Simultaneous_runs_make_each_file_only_once()
    {
        var maker = new Maker([.. Enumerable.Range(0, 50).Select(i => ($"{i}", "1"))]);
        Parallel.For(0, 4, new ParallelOptions { MaxDegreeOfParallelism = 4 }, _ => new Content(folder).Make([maker]));
        Assert.Equal(50, maker.Makes);
        Assert.Equal(50, Directory.GetFiles(At(""), "*.txt").Length);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
