using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>On what machine somebody plays, and when.</summary>
static class GameSteps
{
    public static void Add(Vocabulary words)
    {
        // The window is gone from the screen for so long, and comes back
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
        // The time of day, not the game's: nobody has been idle. Both sides know of it at once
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

    /// <summary>What the machine speaks, for a player who has never chosen.</summary>
    public static void Speak(World world, string language)
    {
        world.Settings.SetText("language", language);
        Lang.langCode = language;
    }
}
