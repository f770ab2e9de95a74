using Foothold.Stage;

namespace Foothold;

/// <summary>A key for every sound. What goes on for long is switched on and off.</summary>
static class SoundBoard
{
    const float Margin = 36;
    const float High = 84;
    const int Columns = 6;

    public static void Lay(SceneObject canvas)
    {
        var sounds = canvas.World.Sounds;
        var running = new Dictionary<Sound, Voice>();
        var keys = canvas
            .Scroll()
            .Fill(Margin, Margin, Margin, Margin)
            .Content.Object.Add<Grid>(grid =>
            {
                grid.Cell = new(0, High);
                grid.Columns = Columns;
                grid.Spacing = new(Look.Gap);
                grid.Padding = new(Look.Gap);
            });
        foreach (var sound in sounds.All.OrderBy(sound => sound.Name, StringComparer.Ordinal))
            keys.Key(
                sound.Name,
                sound.Loops ? Look.Green : Look.Steel,
                () =>
                {
                    if (running.Remove(sound, out var voice))
                        voice.Stop();
                    else if (sound.Loops)
                        running.Add(sound, sounds.Loop(sound));
                    else
                        sounds.Effects.Play(sound);
                },
                size: Look.Small
            );
    }
}
