using System.Text;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

[Collection(nameof(RunsAlone))]
public sealed class SoundTests : IDisposable
{
    const double Step = 0.02;
    const float Loud = 0.25f;

    readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;
    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));
    readonly Ears ears = new();

    /// <summary>Speakers that play only when the test listens.</summary>
    sealed class Ears : ISpeakers
    {
        Action<Span<float>>? fill;

        public void Begin(Action<Span<float>> more) => fill = more;

        public void Dispose() { }

        /// <summary>The loudest sample of either side.</summary>
        public (float Left, float Right) Hear(double seconds)
        {
            var pairs = new float[2 * (int)(seconds * Recording.Rate)];
            fill!(pairs);
            return (pairs.Where((_, i) => i % 2 == 0).Max(MathF.Abs), pairs.Where((_, i) => i % 2 == 1).Max(MathF.Abs));
        }
    }

    public SoundTests()
    {
        var index = new StringBuilder();
        void Write(string name, double seconds, string kind = "work")
        {
            using var file = new BinaryWriter(File.Create(Path.Combine(folder, $"{name}.wav")));
            var length = (int)(seconds * Recording.Rate);
            file.Write("RIFF"u8);
            file.Write(36 + 2 * length);
            file.Write("WAVEfmt "u8);
            foreach (var number in (int[])[16, 0x10001, Recording.Rate, 2 * Recording.Rate, 0x100002])
                file.Write(number);
            file.Write("data"u8);
            file.Write(2 * length);
            for (var i = 0; i < length; i++)
                file.Write((short)(i / 32 % 2 == 0 ? Loud * 32768 : -Loud * 32768));
            index.Append(FormattableString.Invariant($"{name}\t{kind}\t{seconds}\tonce\n"));
        }
        for (var i = 0; i < 30; i++)
            Write($"sound-{i}", 0.5);
        Write("shot_1", 0.5);
        Write("shot_2", 0.5);
        Write("day", 1, "music");
        Write("night", 1, "music");
        File.WriteAllText(Path.Combine(folder, "index.tsv"), index.ToString());
        File.WriteAllText(Path.Combine(folder, "names.tsv"), "btnOk\tsound-1\nall\tshot\tsound-2\n");
        world.Sounds.Open(folder, ears);
    }

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    Sound Find(string name) => world.Sounds.Find(name)!;

    void Pass(double seconds)
    {
        for (var i = 0; i < Math.Round(seconds / Step); i++)
        {
            world.BackgroundTasks.Finish();
            world.Advance(Step);
        }
    }

    [Theory]
    [InlineData("sound-1 sound-1", 1)]
    [InlineData("sound-1 sound-2 sound-1", 3)]
    [InlineData("sound-1 0.1 sound-1", 1)]
    [InlineData("sound-1 0.12 sound-1", 2)]
    [InlineData("sound-1 stop 0.5 sound-1", 1)]
    [InlineData("shot shot shot", 3)]
    public void The_same_sound_repeated_at_once_is_heard_once(string play, int heard)
    {
        foreach (var word in play.Split(' '))
            if (word == "stop")
                world.Clock.Scale = 0;
            else if (double.TryParse(word, out var seconds))
                Pass(seconds);
            else
                world.Sounds.Effects.Play(Find(word));
        Assert.Equal(heard, world.Sounds.Played.Count());
        Assert.True(world.Sounds.Explosions.Play(Find("sound-1")));
    }

    [Fact]
    public void A_channel_plays_twenty_sounds_at_a_time()
    {
        int Salvo() => Enumerable.Range(0, 25).Count(i => world.Sounds.Effects.Play(Find($"sound-{i}")));
        Assert.Equal(20, Salvo());
        world.Clock.Scale = 0;
        Pass(0.6);
        Assert.Equal(0, Salvo());
        world.Clock.Scale = 1;
        Pass(0.6);
        Assert.Equal(20, Salvo());
        world.Sounds.Effects.Reset();
        Assert.True(world.Sounds.Effects.Play(Find("shot")));
    }

    [Fact]
    public void Music_fades_in_game_time_and_the_next_piece_waits_for_the_last()
    {
        var music = world.Sounds.Music;
        music.Play(Find("day"), 0.5f);
        Pass(1 + Step);
        Assert.Equal(0.25, music.Volume, 0.01);
        Pass(3);
        Assert.Equal(0.5, music.Volume, 0.01);
        music.Play(Find("night"), 0.5f);
        music.Play(Find("night"), 0.5f);
        Pass(1);
        world.Clock.Scale = 0;
        Pass(9);
        Assert.Equal(0.25, music.Volume, 0.01);
        Assert.Equal("day", Assert.Single(world.Sounds.Voices).File.Name);
        world.Clock.Scale = 1;
        Pass(3.1);
        Assert.Equal("night", Assert.Single(world.Sounds.Voices).File.Name);
        Assert.Equal(0.5, music.Volume, 0.01);
        Assert.InRange(ears.Hear(0.1).Left, 0.4f * Loud, 0.6f * Loud);
        music.Stop();
        Assert.Empty(world.Sounds.Voices);
    }

    [Fact]
    public void Sounds_pause_with_the_game_and_continue_where_they_were()
    {
        world.Sounds.Effects.Play(Find("shot"));
        Pass(Step);
        Assert.Equal(Loud, ears.Hear(0.1).Left, 0.01);
        world.Pause(true);
        ears.Hear(0.05);
        Assert.Equal((0, 0), ears.Hear(5));
        world.Pause(false);
        ears.Hear(0.05);
        Assert.Equal(Loud, ears.Hear(0.2).Left, 0.01);
        ears.Hear(0.2);
        Assert.Equal((0, 0), ears.Hear(0.1));
    }

    [Fact]
    public void A_loop_goes_on_until_its_handle_stops_it()
    {
        var loop = world.Sounds.Loop(Find("shot"));
        Pass(3);
        ears.Hear(3);
        Assert.Equal(Loud, ears.Hear(0.1).Left, 0.01);
        world.Sounds.Noises.Decibels = -20;
        Pass(Step);
        ears.Hear(0.05);
        Assert.Equal(Loud / 10, ears.Hear(0.1).Left, 0.001);
        loop.Stop();
        ears.Hear(0.05);
        Assert.Equal((0, 0), ears.Hear(0.1));
        Assert.False(loop.IsPlaying);
    }

    [Theory]
    [InlineData(0, 0, 1, 1)]
    [InlineData(14, -14, 0.3, 0.8)]
    [InlineData(-14, 14, 0.8, 0.3)]
    [InlineData(40, 40, 0.25, 0.25)]
    public void A_sound_comes_from_the_direction_of_its_object(float x, float z, float left, float right)
    {
        new SceneObject("camera")
        {
            LocalAngles = Camera.DefaultAngles,
            Position = Vector3.Transform(new(0, 0, -100), Angles.Turn(Camera.DefaultAngles)),
        }.Add<Camera>();
        var source = new SceneObject("gun") { Position = new(x, 0, z) }.Add<SoundSource>(source => source.IsPositional = true);
        source.PlayOnce(Find("shot"));
        Pass(Step);
        var heard = ears.Hear(0.1);
        Assert.Equal(left, heard.Left / Loud, 0.1);
        Assert.Equal(right, heard.Right / Loud, 0.1);
    }

    [Fact]
    public void A_source_plays_several_sounds_at_a_time_and_stops_with_its_object()
    {
        var source = new SceneObject("ship").Add<SoundSource>(source =>
        {
            source.Sound = Find("btnOk");
            source.Loops = true;
        });
        source.Play();
        source.PlayOnce(Find("shot"), 0.5f);
        source.PlayOnce(Find("shot"), 0.5f);
        Pass(Step);
        Assert.Equal(3, world.Sounds.Voices.Count());
        source.Volume = 0;
        Pass(Step);
        ears.Hear(0.05);
        Assert.Equal((0, 0), ears.Hear(0.1));
        source.Object.Active = false;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Many_blasts_at_once_stay_within_full_scale()
    {
        for (var i = 0; i < 20; i++)
            world.Sounds.Explosions.Play(Find($"sound-{i}"));
        Pass(Step);
        Assert.InRange(ears.Hear(0.5).Left, 0.8f, 1f);
    }

    [Fact]
    public void Ten_thousand_sounds_leave_nothing_in_memory()
    {
        var tracks = new List<WeakReference>();
        WeakReference Latest() => new(world.Sounds.Voices.Last().Track);
        for (var i = 0; i < 10_000; i++)
        {
            world.Sounds.Explosions.Play(Find($"sound-{i % 30}"));
            Pass(Step);
            ears.Hear(Step);
            if (i % 100 == 0)
                tracks.Add(Latest());
        }
        Pass(1);
        ears.Hear(1);
        GC.Collect();
        Assert.Empty(world.Sounds.Voices);
        Assert.DoesNotContain(tracks, track => track.IsAlive);
        Assert.Equal(1000, world.Sounds.Played.Count());
    }

    [Fact]
    public void A_name_can_stand_for_several_sounds_that_take_turns()
    {
        for (var i = 0; i < 30; i++)
        {
            world.Sounds.Effects.Play(Find("all"));
            Pass(0.12);
        }
        var heard = world.Sounds.Played.Select(sound => sound.File).ToArray();
        Assert.Equal(["shot_1", "shot_2", "sound-2"], heard.Distinct().Order());
        Assert.DoesNotContain(true, heard.Zip(heard.Skip(1), (one, next) => one == next));
        Assert.Null(world.Sounds.FindAny("shot_1", "nothing"));
    }
}
