namespace Foothold.Client;

/// <summary>The texts and the unwelcome words that travel with the program: they are there before the game's data is.</summary>
static class FirstTexts
{
    public static void Read() => Lang.InitSystemLanguage(Text("texts", "first.tsv"), Text("words", "unwelcome.txt"));

    static string Text(string folder, string file) => File.ReadAllText(Path.Combine(Game.Content, folder, file));
}
