using System.Globalization;
using System.Text.Json.Nodes;

namespace Foothold.Client;

/// <summary>Outgoing messages, and the small signals between friends.</summary>
public sealed partial class ChatManager
{
    public const char eof = (char)26;

    // The friend who receives private messages; -1 if none is selected
    public int talkToFriendAccount = -1;
    public int talkToFriendShardNo = -1;
    public int talkToFriendUserIdx = -1;

    /// <summary>Messages that haven't been sent yet, by the tab, and the friend or clan they are meant for.</summary>
    readonly Dictionary<(int Tab, int To), string> drafts = [];

    (int, int) Recipient(int tab) =>
        (
            tab,
            tab switch
            {
                Private => talkToFriendAccount,
                Clan => ClanNumber,
                _ => 0,
            }
        );

    /// <summary>Returns what the player has begun to write in a tab, to the selected friend or to the current clan.</summary>
    internal string DraftIn(int tab) => drafts.GetValueOrDefault(Recipient(tab), "");

    internal void KeepDraft(int tab, string text) => drafts[Recipient(tab)] = text;

    public void TalkTo(int account, int shardNo, int userIdx)
    {
        talkToFriendAccount = account;
        talkToFriendShardNo = shardNo;
        talkToFriendUserIdx = userIdx;
    }

    /// <summary>Removes line breaks and other characters that would corrupt the message.</summary>
    static string Plain(string text) =>
        text.Replace(eof, ' ')
            .Replace('\t', ' ')
            .Replace("\n\r", " ", StringComparison.Ordinal)
            .Replace("\r\n", " ", StringComparison.Ordinal)
            .Replace('\n', ' ')
            .Trim();

    /// <summary>Returns the text as it appears between the message's quotation marks.</summary>
    public static string Encode(string text) =>
        Plain(text).Replace("\\", "\\\\", StringComparison.Ordinal).Replace("\"", "\\\"", StringComparison.Ordinal);

    public static string Decode(string text) =>
        text.Replace("\\t", "\t", StringComparison.Ordinal)
            .Replace("\\n\\r", "\n", StringComparison.Ordinal)
            .Replace("\\r\\n", "\n", StringComparison.Ordinal)
            .Replace("\\n", "\n", StringComparison.Ordinal)
            .Replace("\\\\", "\\", StringComparison.Ordinal)
            .Replace("\\\"", "\"", StringComparison.Ordinal)
            .Trim();

    /// <returns>Whether it was sent; otherwise the text should stay in its field.</returns>
    public bool SendChatChannel(string text) => CheckLength(text.Length, ChatRules.MaxLength) && Send(MsgEvent.CHAT_CHANNEL, text);

    public bool SendChatClan(string text)
    {
        if (!CheckLength(text.Length, ChatRules.MaxClanLength))
            return false;
        var clan = UserData.StaticGetData("clan");
        return Send(MsgEvent.CHAT_GUILD, text, clan is { Exists: true } ? [("c_name", clan.ClanName), ("c_mark", clan.ClanEmblem)] : []);
    }

    public bool SendChatFriend(string text)
    {
        if (text.Length == 0)
            return false;
        if (
            IsMissing(talkToFriendAccount, nameof(talkToFriendAccount))
            || IsMissing(talkToFriendShardNo, nameof(talkToFriendShardNo))
            || IsMissing(talkToFriendUserIdx, nameof(talkToFriendUserIdx))
        )
            return false;
        return CheckLength(Encode(text).Length, ChatRules.MaxLength)
            && Send(
                MsgEvent.CHAT_FRIEND,
                text,
                [],
                [("to_account_idx", talkToFriendAccount), ("to_shard_no", talkToFriendShardNo), ("to_user_idx", talkToFriendUserIdx)]
            );
    }

    static bool IsMissing(int number, string name)
    {
        if (number >= 0)
            return false;
        Log.Error($"A private message has no {name}");
        return true;
    }

    /// <summary>Returns whether a message isn't too long; if it is, tells the player.</summary>
    static bool CheckLength(int length, int max)
    {
        if (length > max)
            PopUp.ShowAlert(Lang.Get("error_limit_input_size", TFUtil.NumberFormat(max)));
        return length <= max;
    }

    bool Send(MsgEvent kind, string text, (string, string)[]? clan = null, (string, int)[]? to = null)
    {
        if (Plain(text) is not { Length: > 0 } words)
            return false;
        var line = new JsonObject { ["channel"] = channel };
        foreach (var (key, value) in clan ?? [])
            line.Add(key, value);
        AddSender(line);
        line.Add("chat_msg", words);
        foreach (var (key, value) in to ?? [])
            line.Add(key, value);
        return Emit(kind, line);
    }

    Json Self => waiting ?? UserData.StaticGetData()!;

    /// <summary>Adds the player's name and numbers to a message.</summary>
    void AddSender(JsonObject line)
    {
        var tree = Self;
        line.Add("nick", tree.User.Nick);
        line.Add("account_idx", tree.Account);
        line.Add("user_idx", tree.User.UserId);
        line.Add("shard_no", tree.Shard);
        line.Add("clan_idx", tree.User.ClanId);
    }

    bool Emit(MsgEvent kind, JsonObject what) => socketIo?.Send(EvName(kind), what) == true;

    /// <summary>Tells another player's game that some of that player's data has changed.</summary>
    /// <param name="data">What has changed, and who is affected.</param>
    public void EmitMail(Json data)
    {
        var signal = new JsonObject
        {
            ["data"] = new JsonObject { ["type"] = data["data"]["type"].Int, ["msg"] = data["data"]["msg"].Text },
        };
        foreach (var key in (string[])["to_account_idx", "to_user_idx", "to_shard_no"])
            signal.Add(key, data[key].Int);
        signal.Add("user_idx", UserData.user_idx.ToString(CultureInfo.InvariantCulture));
        signal.Add("shard_no", UserData.shard_no.ToString(CultureInfo.InvariantCulture));
        Emit(MsgEvent.DATA, signal);
    }

    /// <summary>Tells another player's game what has happened, with one of the common signals.</summary>
    public void EmitMail(int type, string msg, int account, int user, int shard)
    {
        var signal = Json.NewObject();
        signal["data"]["type"] = type;
        signal["data"]["msg"] = msg;
        signal["to_account_idx"] = account;
        signal["to_user_idx"] = user;
        signal["to_shard_no"] = shard;
        EmitMail(signal);
    }

    public void FriendRefresh() =>
        WWWHelper.PostQueue(
            "Friend/BasicInfo",
            new() { OnlyAsks = true },
            answer =>
            {
                var friends = Json.NewObject();
                friends["seq"] = answer.data["seq"];
                friends["friends"]["friend_list"] = answer.data["friend"];
                UserData.instance.OrNull()?.ResponseHandler(friends);
            }
        );
}
