using Foothold.Stage;

namespace Foothold;

/// <summary>A screen with a button for every sound. Continuous sounds are switched on and off.</summary>
static class SoundBoard
{
    const float Margin = 36;
    const float Height = 84;
    const int Columns = 6;

    public static void Lay(SceneObject canvas)
    {
        var sounds = canvas.World.Sounds;
        var running = new Dictionary<Sound, Voice>();
        var buttons = canvas
            .Scroll()
            .Fill(Margin, Margin, Margin, Margin)
            .Content.Object.Add<Grid>(grid =>
            {
                grid.Cell = new(0, Height);
                grid.Columns = Columns;
                grid.Spacing = new(Theme.Gap);
                grid.Padding = new(Theme.Gap);
            });
        foreach (var sound in sounds.All.OrderBy(sound => sound.Name, StringComparer.Ordinal))
            buttons.Button(
                sound.Name,
                sound.Loops ? Theme.Green : Theme.Steel,
                () =>
                {
                    if (running.Remove(sound, out var voice))
                        voice.Stop();
                    else if (sound.Loops)
                        running.Add(sound, sounds.Loop(sound));
                    else
                        sounds.Effects.Play(sound);
                },
                size: Theme.Small
            );
    }
}
