using Foothold.Stage;

namespace Foothold;

/// <summary>A key for every sound. What goes on for long is switched on and off.</summary>
static class SoundBoard
{
    const float Margin = 45, Wide = 290, High = 84;

    public static void Lay(SceneObject canvas)
    {
        var (sounds, running) = (canvas.World.Sounds, new Dictionary<Sound, Voice>());
        var keys = canvas.Scroll().Fill(Margin, Margin, Margin, Margin).Content.Grid(Wide, High, spacing: 18);
        foreach (var sound in sounds.All.OrderBy(sound => sound.Name, StringComparer.Ordinal))
            keys.Key(sound.Name, sound.Loops ? Look.Green : Look.Steel, () =>
            {
                if (running.Remove(sound, out var voice)) voice.Stop();
                else if (sound.Loops) running.Add(sound, sounds.Loop(sound));
                else sounds.Effects.Play(sound);
            }, size: Look.Small);
    }
}
