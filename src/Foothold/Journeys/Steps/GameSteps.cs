using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>The machine that the game runs on, and the time.</summary>
static class GameSteps
{
    public static void Add(Vocabulary words)
    {
        // The window is minimised for this long, and then restored
        words.Steps["minimise"] = line =>
        {
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play =>
            {
                play.World.Pause(true);
                play.Clock.Advance(time);
                play.World.Pause(false);
                play.Frame();
            };
        };
        // Skips the time of day, not game time: nobody has been idle. Both sides know at once
        words.Steps["skip"] = line =>
        {
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play =>
            {
                play.Clock.Skip(time);
                UserData.clientTime += time.TotalSeconds;
            };
        };
    }

    /// <summary>Sets the machine's language, for a player who has never chosen one.</summary>
    public static void Speak(World world, string language)
    {
        world.Settings.SetText("language", language);
        Lang.langCode = language;
    }
}
