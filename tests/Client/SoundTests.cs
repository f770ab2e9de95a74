using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class SoundTests : IDisposable
{
    readonly TestClient client = new();

    public SoundTests() => client.World.Sounds.Open(Path.Combine(TestServer.Content, "sounds"));

    public void Dispose() => client.Dispose();

    Sounds Sounds => client.World.Sounds;
    string[] Playing => [.. Sounds.Voices.Select(voice => voice.Sound.Name).Order()];

    SoundMng Open(float effects = 1, float music = 1)
    {
        client.World.Settings.SetFloat("effectSoundOption", effects);
        client.World.Settings.SetFloat("bgmSoundOption", music);
        var sound = new SceneObject("AudioManager").Add<SoundMng>(one => one.Enabled = false);
        sound.Object.Add<OptionMng>();
        client.Play(0.1);
        Assert.Same(sound, SoundMng.inst);
        return sound;
    }

    [Fact]
    public void Every_unit_building_ship_and_button_has_its_sounds()
    {
        client.Login();
        var sound = Open();
        var silent = new List<string>();
        void Expect(object what, bool heard)
        {
            if (!heard)
                silent.Add(what.ToString()!);
        }
        foreach (var type in Enum.GetValues<SoundMng.BgmType>())
        {
            sound.StopBgm();
            sound.PlayBgm(type);
            Expect(type, Sounds.Music.Piece is { Loops: true });
        }
        foreach (var type in Enum.GetValues<SoundMng.BtnSoundType>())
        {
            var before = Sounds.Played.Count();
            sound.BtnSound(type);
            Expect(type, Sounds.Played.Count() > before);
        }
        Expect("AudioMng", AudioMng.Instance.ac.All(clip => clip is not null));
        var voice = new SceneObject("voice").Add<SoundObject>();
        // Rows without a kind are only placeholders; mines are heard when they explode
        foreach (var row in SpecBuilding.GetAllSpecs().Where(row => row.ex_type != SpecBuilding.exType.NULL))
        {
            voice.FindSounds(row);
            var fires = row.ammoId is null || row.ex_type == SpecBuilding.exType.MIN || voice.attackSounds.Length > 0;
            var pays = row.ex_type != SpecBuilding.exType.RES || voice.getSound is not null;
            Expect($"building {row.id} {row.ex_type}", voice.selectSound is not null && voice.destorySound.Length > 0 && fires && pays);
        }
        foreach (var row in SpecUnit.GetAllSpecs())
        {
            voice.FindSounds(row);
            Expect(
                $"unit {row.id} {row.attribute} {row.ammoId}",
                voice is { selectSound: not null, attackSounds.Length: > 0, moveSound: [{ Loops: true }], destorySound.Length: > 0 }
            );
        }
        foreach (var row in SpecShip.GetAllSpecs())
        {
            voice.FindSounds(row);
            Expect($"ship {row.id}", voice.selectSound is not null);
        }
        Assert.True(silent.Count == 0, string.Join("\n", silent));
    }

    [Fact]
    public void Everything_is_as_loud_as_the_player_wants()
    {
        var sound = Open(effects: 0.5f, music: 0.4f);
        var place = new SceneObject("place");
        place.Add<SoundSource>();
        place.Add<SoundCtr>();
        sound.PlayBgm(SoundMng.BgmType.Village);
        sound.Effect(Sounds.Find("rifle"), 0, 50);
        sound.Effect(Sounds.Find("mine"), 1, 100);
        var engine = sound.ObjectLoopSound(Sounds.Find("move.Tank"))!.Require<SoundSource>();
        Assert.Equal([0.25f, 0.5f], Sounds.Voices.Where(voice => !voice.Loops).Select(voice => voice.Volume));
        client.Play(3);
        Assert.Equal((0.4f, 0.5f, 0.5f), (Sounds.Music.Volume, engine.Volume, place.Require<SoundSource>().Volume));
        sound.SetBgmVolume(0.1f);
        sound.SetEffectVolume(0);
        sound.Effect(Sounds.Find("rifle"), 0, 100);
        Assert.Equal((0.1f, 0.5f, 0), (Sounds.Music.Volume, engine.Volume, Sounds.Voices.Last().Volume));
    }

    [Theory]
    [InlineData("Login", "loginBgm")]
    [InlineData("Login 3 Battle 1 Login", "loginBgm")]
    [InlineData("Login 3 Battle Village", "villageBgm")]
    [InlineData("Battle 3 stop Battle", "battleBgm")]
    [InlineData("Battle 3 stop", "")]
    public void Only_the_music_requested_last_keeps_playing(string wishes, string heard)
    {
        var sound = Open();
        foreach (var wish in wishes.Split(' '))
            if (int.TryParse(wish, out var seconds))
                client.Play(seconds);
            else if (wish == "stop")
                sound.StopBgm();
            else
                sound.PlayBgm(Enum.Parse<SoundMng.BgmType>(wish));
        client.Play(5);
        Assert.Equal(heard, string.Join(' ', Playing));
    }

    [Fact]
    public void A_continuous_sound_plays_once_and_ends_with_its_owner()
    {
        var sound = Open();
        SoundObject Tank()
        {
            var tank = new SceneObject("tank").Add<SoundObject>();
            tank.moveSound = [Sounds.Find("move.Tank")!];
            tank.PlayEffect(SoundObject.SoundType.move);
            return tank;
        }
        var first = Tank();
        var second = Tank();
        Assert.Equal((true, false), (first.isMoving, second.isMoving));
        second.StopLoopSound(SoundObject.SoundType.move);
        Assert.Equal(["move.Tank"], Playing);
        first.Object.Destroy();
        client.Play(0.1);
        Assert.Empty(Playing);
        second.PlayEffect(SoundObject.SoundType.move);
        Assert.True(second.isMoving);
    }

    [Fact]
    public void Stopping_a_planes_sound_after_the_battle_affects_no_other_sound()
    {
        var sound = Open();
        var plane = sound.AirPlan(3);
        sound.ResetSound();
        Assert.Empty(Playing);
        sound.ObjectLoopSoundStop(plane);
        Assert.NotSame(sound.AirPlan(3), sound.AirPlan(9));
        Assert.Equal(["skill.3", "skill.9"], Playing);
        Assert.Null(sound.AirPlan(999));
    }

    [Fact]
    public void Every_button_plays_one_sound()
    {
        Open();
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var row = canvas.Row();
        row.Button("go", Theme.Amber).Sized(300, 90);
        row.CloseButton();
        row.Button("drop", Theme.Steel).Sized(300, 90).Object.Add<BtnSoundCtr>(one => one.btnSoundType = BtnSoundCtr.BtnSoundType.DropAir);
        client.Play(0.1);
        foreach (var button in row.Object.Children)
        {
            var middle = client.World.Interface.VisibleElements().First(element => element.Object == button).Place.Middle;
            client.World.Input.Touch(Input.Mouse, TouchPhase.Began, middle);
            client.World.Input.Touch(Input.Mouse, TouchPhase.Ended, middle);
            client.Play(0.2);
        }
        Assert.Equal(["btnOk", "btnNo", "btnDropAir"], Sounds.Played.Select(heard => heard.Name));
    }
}
