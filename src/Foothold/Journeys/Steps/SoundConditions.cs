namespace Foothold.Journeys;

/// <summary>
/// Conditions for the sounds that a player hears, by the game's name for them or by that of the sound itself.
/// </summary>
static class SoundConditions
{
    const int Last = 5;

    public static void Add(Vocabulary words)
    {
        words.Conditions["heard"] = line =>
        {
            var name = line.Text("The sound");
            return new(
                play => play.World.Sounds.Played.Any(sound => Fits(name, sound.Name, sound.File)),
                play =>
                    $"It hasn't been heard. The last were {string.Join(", ", play.World.Sounds.Played.Select(sound => sound.Name).TakeLast(Last))}."
            );
        };
        words.Conditions["playing"] = line =>
        {
            var name = line.Text("The sound");
            return new(
                play => play.World.Sounds.Voices.Any(voice => Fits(name, voice.Sound.Name, voice.File.Name)),
                play => $"There is only {string.Join(", ", play.World.Sounds.Voices.Select(voice => voice.Sound.Name))}."
            );
        };
    }

    static bool Fits(string pattern, string name, string file) =>
        ScreenSearch.Fits(pattern, name) || ScreenSearch.Fits(pattern, file.Split('_')[0]);
}
