using System.Globalization;

namespace Foothold.Client;

/// <summary>A message as displayed: written by a player, or news from a clan's board.</summary>
public sealed class qz_ChatObject
{
    const string BoardTimeFormat = "yyyy-MM-dd HH:mm:ss";

    public string senderName = "";
    public string clanName = "";
    public string contents = "";
    public string clanMark = "";

    /// <summary>The names and numbers that a news item mentions.</summary>
    public Json? extradata;
    public int receivedTime;
    public int account_idx;
    public int to_account_idx;
    public int clan_idx;
    public int level;
    public qz_ChatType chatType = qz_ChatType.SYSTEM_NOTICE;
    public bool isMe;
    public bool is_lang;

    /// <summary>The original message, which has more information about its author.</summary>
    public Json rawdata = Json.NewObject();

    public qz_ChatObject(
        string senderName,
        string clanName,
        string contents,
        int receivedTime,
        qz_ChatType chatType,
        bool isMe,
        bool is_lang
    )
    {
        this.senderName = senderName;
        this.clanName = clanName;
        this.contents = contents;
        this.receivedTime = receivedTime;
        this.chatType = chatType;
        this.isMe = isMe;
        this.is_lang = is_lang;
    }

    /// <param name="isClanBoard">Board entries store their text in a different field than live messages.</param>
    public qz_ChatObject(Json rawdata, bool isClanBoard)
    {
        this.rawdata = rawdata;
        is_lang = rawdata["is_lang"].Bool;
        account_idx = rawdata.Account;
        isMe = account_idx != 0 && UserData.IsMe(account_idx);
        if (isClanBoard)
            ReadBoard();
        else
            ReadLine();
    }

    void ReadBoard()
    {
        chatType = ParseString(rawdata["msg_type"].Text);
        contents = rawdata["lang_key"].Text;
        extradata = rawdata["extra_json"];
        if (
            DateTime.TryParseExact(
                rawdata["reg_date"].Text,
                BoardTimeFormat,
                CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
                out var time
            )
        )
            receivedTime = (int)new DateTimeOffset(time).ToUnixTimeSeconds();
        if (chatType == qz_ChatType.CLAN_CHAT_MESSAGE)
        {
            senderName = extradata.Nick;
            contents = extradata["chat_msg"].Text;
            level = extradata.Level;
            is_lang = false;
        }
    }

    void ReadLine()
    {
        senderName = rawdata.Nick;
        clanName = rawdata.ClanName;
        clanMark = rawdata.ClanEmblem;
        clan_idx = rawdata.ClanId;
        receivedTime = rawdata["date"].Int;
        to_account_idx = rawdata["to_account_idx"].Int;
        level = rawdata.Level;
        contents = is_lang ? Lang.Get(rawdata["chat_msg"].Text) : rawdata["chat_msg"].Text;
        chatType = account_idx == 0 ? qz_ChatType.SYSTEM_NOTICE : qz_ChatType.COMMUNITY_CHAT_WITH_CLAN;
    }

    /// <summary>Whether the message was written by a player, whose face is then shown with it.</summary>
    public bool IsFromPlayer =>
        chatType is qz_ChatType.COMMUNITY_CHAT_WITH_CLAN or qz_ChatType.COMMUNiTY_CHAT_NOT_CLAN or qz_ChatType.CLAN_CHAT_MESSAGE;

    /// <summary>
    /// The text to show: a player's words, or news as a sentence with all names. Colour codes written by players have no effect.
    /// </summary>
    public string Words
    {
        get
        {
            if (extradata is not null && chatType != qz_ChatType.CLAN_CHAT_MESSAGE)
                return News(extradata);
            return is_lang ? contents : Markup.Escape(contents);
        }
    }

    string News(Json about) =>
        chatType switch
        {
            qz_ChatType.CLAN_MEMBER_JOINED or qz_ChatType.CLAN_MEMBER_UNREGISTER => Sentence("nick"),
            qz_ChatType.CLAN_LEVEL_UP => Lang.Get(contents, TFUtil.NumberFormat(about.ClanLevel)),
            qz_ChatType.CLAN_WAR_MATCHED_WITH or qz_ChatType.CLAN_WAR_ENDED =>
                $"{Lang.Get(contents)} {Markup.Escape(about["opposite_clan_name"].Text)}",
            qz_ChatType.CLAN_WAR_APPLICATED_BY or qz_ChatType.CLAN_SETTING_CHANGED_BY => Sentence("from_nick"),
            // The texts of these don't mention the member they are about, so the name is put in front
            qz_ChatType.CLAN_MEMBER_ACCEPTED_BY
            or qz_ChatType.CLAN_MEMBER_BANNED_BY
            or qz_ChatType.CLAN_MEMBER_PROMOTED_BY
            or qz_ChatType.CLAN_MEMBER_DEMOTED_BY => Lang.Get("ui_chat_line", Markup.Escape(about.Nick), Sentence("from_nick")),
            _ => Lang.Get(contents),
        };

    string Sentence(string about) => Lang.Get(contents, Markup.Escape(extradata![about].ToString()));

    /// <summary>How long ago the message was written; empty if it has only just arrived.</summary>
    public string Time
    {
        get
        {
            var past = UserData.ServerTime() - receivedTime;
            return receivedTime > 0 && past >= 1 ? TFUtil.Ago(past) : "";
        }
    }

    /// <summary>Whether this board entry is a live message that has already been shown.</summary>
    internal bool Repeats(qz_ChatObject live)
    {
        if (receivedTime != live.receivedTime)
            return false;
        if (live.IsFromPlayer)
            return IsFromPlayer && account_idx == live.account_idx && contents == live.contents;
        return rawdata["msg_type"].Text == live.rawdata["msg_type"].Text;
    }

    internal string Icon =>
        ParseString(rawdata["msg_type"].Text) switch
        {
            qz_ChatType.CLAN_MEMBER_JOINED
            or qz_ChatType.CLAN_MEMBER_ACCEPTED_BY
            or qz_ChatType.CLAN_MEMBER_UNREGISTER
            or qz_ChatType.CLAN_MEMBER_BANNED_BY => "people",
            qz_ChatType.CLAN_LEVEL_UP or qz_ChatType.CLAN_MEMBER_PROMOTED_BY => "up",
            qz_ChatType.CLAN_SETTING_CHANGED_BY => "gear",
            qz_ChatType.NULL or qz_ChatType.CLAN_MEMBER_DEMOTED_BY => "info",
            _ => "trophy",
        };

    public static qz_ChatType ParseString(string code) =>
        code switch
        {
            "MSG" => qz_ChatType.CLAN_CHAT_MESSAGE,
            "MRI" => qz_ChatType.CLAN_MEMBER_JOINED,
            "CWM" => qz_ChatType.CLAN_WAR_MATCHED_WITH,
            "RSD" => qz_ChatType.CLAN_REPLAY_SHARE_DEFENCE,
            "RSA" => qz_ChatType.CLAN_REPLAY_SHARE_ATTACK,
            "CWE" => qz_ChatType.CLAN_WAR_ENDED,
            "CWA" => qz_ChatType.CLAN_WAR_APPLICATED_BY,
            "CFG" => qz_ChatType.CLAN_SETTING_CHANGED_BY,
            "LVU" => qz_ChatType.CLAN_LEVEL_UP,
            "DEM" => qz_ChatType.CLAN_MEMBER_DEMOTED_BY,
            "PRO" => qz_ChatType.CLAN_MEMBER_PROMOTED_BY,
            "MUS" => qz_ChatType.CLAN_MEMBER_BANNED_BY,
            "MUR" => qz_ChatType.CLAN_MEMBER_UNREGISTER,
            "MRA" => qz_ChatType.CLAN_MEMBER_ACCEPTED_BY,
            _ => qz_ChatType.NULL,
        };
}
