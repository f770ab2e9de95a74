using System.Text.Json;

namespace Foothold.Rules;

/// <summary>The settings shared by the game and its server. Both read the same file.</summary>
public sealed class LinkSettings(Json file, Json? written = null)
{
    /// <summary>
    /// Reads the settings. If there is a mistake in the file, the FormatException says where: people edit it by hand.
    /// </summary>
    public static LinkSettings Read(string path)
    {
        try
        {
            return new(Json.Parse(System.IO.File.ReadAllText(path)));
        }
        catch (JsonException slip)
        {
            // The parser counts lines from zero, and appends its own position to the message
            throw new FormatException($"{path}:{(slip.LineNumber ?? 0) + 1}: {slip.Message.Split(" LineNumber:")[0]}", slip);
        }
    }

    /// <summary>The file itself, for settings that only one side needs.</summary>
    public Json File => file;

    /// <summary>The file as it was written, even if the local game server now uses a different address.</summary>
    public Json Written => written ?? file;

    public string DefaultPassphrase => file["defaultPassphrase"].Text;
    public string DataPassphrase => file["dataPassphrase"].Text;
    public string RequestSuffix => file["requestSuffix"].Text;
    public string AnswerSuffix => file["answerSuffix"].Text;

    /// <summary>Whether developer mode is on: stages can be edited, opponents chosen, goods given away.</summary>
    public bool IsForDevelopers => file["developer"].Bool;

    /// <summary>Whether to show tips wherever other games have advertisements.</summary>
    public bool ShowsTips => file["tips"].Bool;

    /// <summary>The address of the local game server.</summary>
    public string LocalAddress => file["servers"].Last()["game"].Text;

    /// <summary>
    /// The same settings with the local game server at a different address: a free port, for games that share a machine.
    /// </summary>
    public LinkSettings WithLocalAddress(Uri address) =>
        new(Json.Parse(file.ToString().Replace(LocalAddress, address.AbsoluteUri.TrimEnd('/'), StringComparison.Ordinal)), Written);

    /// <summary>The signature of a request: a hash of its body and a word that only both sides know.</summary>
    public string SignRequest(ReadOnlySpan<byte> body) => Cipher.Sign(body, RequestSuffix);

    public string SignAnswer(string text) => Cipher.Sha1(text, AnswerSuffix);
}
