using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// The answer to a request. A refusal gives the reason but no part of the player's state, because the game would merge it.
/// </summary>
public sealed class Answer
{
    public ResponseCode Code { get; init; } = ResponseCode.OK;
    public int Result { get; init; }
    public string Text { get; init; } = "";
    public Json Data { get; } = Json.NewObject();

    /// <summary>Whether the request was refused, and nothing was changed.</summary>
    public bool IsRefusal => Code != ResponseCode.OK || Result >= (int)ResultCode.ERR_ACT_STATE;

    public static implicit operator Answer(ResultCode refusal) => Refuse(refusal);

    public static implicit operator Answer(ResponseCode failure) => new() { Code = failure, Text = failure.ToString() };

    /// <summary>
    /// Refuses a request. The text is a key, or is shown as it is; by default, the code's own name is the key.
    /// </summary>
    public static Answer Refuse(ResultCode why, string? text = null) => new() { Result = (int)why, Text = text ?? why.ToString() };

    public Answer With(string key, Json value)
    {
        Data[key] = value;
        return this;
    }

    /// <summary>Adds whole sections of the player's data, as they are now.</summary>
    public Answer With(Player player, params ReadOnlySpan<string> sections)
    {
        foreach (var section in sections)
            Data[section] = player.Section(section);
        return this;
    }

    /// <summary>Returns the exact text that is sent and signed.</summary>
    public string Envelope(double now)
    {
        if (Code == ResponseCode.OK)
        {
            Data.ResultCode = Result;
            Data["server_time"] = now;
        }
        var envelope = Json.NewObject();
        envelope["code"] = (int)Code;
        envelope["msg"] = Text;
        envelope["debugMsg"] = "";
        envelope["data"] = Data;
        return envelope.ToString();
    }
}
