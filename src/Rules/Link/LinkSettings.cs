using System.Text.Json;

namespace Foothold.Rules;

/// <summary>The settings that the game and its server must agree on. Both read the same file.</summary>
public sealed class LinkSettings(Json file, Json? written = null)
{
    /// <summary>A slip in the file gives a FormatException with its place: people write it by hand.</summary>
    public static LinkSettings Read(string path)
    {
        try
        {
            return new(Json.Parse(System.IO.File.ReadAllText(path)));
        }
        catch (JsonException slip)
        {
            // The reader counts lines from zero, and tells its own number behind the words
            throw new FormatException($"{path}:{(slip.LineNumber ?? 0) + 1}: {slip.Message.Split(" LineNumber:")[0]}", slip);
        }
    }

    /// <summary>The file itself, for what only one side reads.</summary>
    public Json File => file;

    /// <summary>As somebody wrote it, wherever the local game server listens today.</summary>
    public Json Written => written ?? file;

    public string DefaultPassphrase => file["defaultPassphrase"].Text;
    public string DataPassphrase => file["dataPassphrase"].Text;
    public string RequestSuffix => file["requestSuffix"].Text;
    public string AnswerSuffix => file["answerSuffix"].Text;

    /// <summary>This game is being worked on: stages can be drawn, opponents chosen, goods given away.</summary>
    public bool IsForDevelopers => file["developer"].Bool;

    /// <summary>Tips stand wherever other games have advertisements.</summary>
    public bool ShowsTips => file["tips"].Bool;

    /// <summary>Where the local game server listens.</summary>
    public string LocalAddress => file["servers"].Last()["game"].Text;

    /// <summary>The same settings with the local game server at another address: a free port, for a game that shares the machine.</summary>
    public LinkSettings At(Uri address) =>
        new(Json.Parse(file.ToString().Replace(LocalAddress, address.AbsoluteUri.TrimEnd('/'), StringComparison.Ordinal)), Written);

    /// <summary>What a request is signed with: its body and a word that only both sides know.</summary>
    public string SignRequest(ReadOnlySpan<byte> body) => Cipher.Sign(body, RequestSuffix);

    public string SignAnswer(string text) => Cipher.Sha1(text + AnswerSuffix);
}
