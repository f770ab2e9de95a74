using Foothold.Stage;

namespace Foothold;

/// <summary>A key for every sound. What goes on for long is switched on and off.</summary>
static class SoundBoard
{
    const float Margin = 36, High = 84;
    const int Columns = 6;

    public static void Lay(SceneObject canvas)
    {
        var (sounds, running) = (canvas.World.Sounds, new Dictionary<Sound, Voice>());
        var keys = canvas.Scroll().Fill(Margin, Margin, Margin, Margin).Content.Object
            .Add<Grid>(grid => (grid.Cell, grid.Columns, grid.Spacing, grid.Padding) = (new(0, High), Columns, new(Look.Gap), new(Look.Gap)));
        foreach (var sound in sounds.All.OrderBy(sound => sound.Name, StringComparer.Ordinal))
            keys.Key(sound.Name, sound.Loops ? Look.Green : Look.Steel, () =>
            {
                if (running.Remove(sound, out var voice)) voice.Stop();
                else if (sound.Loops) running.Add(sound, sounds.Loop(sound));
                else sounds.Effects.Play(sound);
            }, size: Look.Small);
    }
}
