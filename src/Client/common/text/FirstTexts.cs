namespace Foothold.Client;

/// <summary>
/// The texts and the list of banned words that ship with the program: they are available before the game's data is.
/// </summary>
static class FirstTexts
{
    public static void Read() => Lang.InitSystemLanguage(Text("texts", "first.tsv"), Text("words", "unwelcome.txt"));

    static string Text(string folder, string file) => File.ReadAllText(Path.Combine(Game.Content, folder, file));
}
