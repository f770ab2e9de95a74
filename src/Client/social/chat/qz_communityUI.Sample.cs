namespace Foothold.Client;

public sealed partial class qz_communityUI
{
    /// <summary>Shows a sample chat, which isn't sent to anybody.</summary>
    void ShowSample()
    {
        ShowTab(Public);
        Show(SampleMessages(), 12);
    }

    /// <summary>Returns the chat of a sample evening, only for pictures.</summary>
    internal static List<Json> SampleMessages()
    {
        var lines = new List<Json>();
        var now = (int)UserData.ServerTime();
        var me = UserData.StaticGetData()!.Account;
        AddMessage(56, "Mara Stone", 14, "Sea Wolves", "1|3|1", "Harper was here this morning. My gold isn't, any more.", 11_000);
        AddMessage(23, "Viktor Brook", 21, "Tin Pot Navy", "11|8|4", "Three stars? With riflemen? I'd like to see that film.", 10_600);
        AddMessage(me, "Harper", 13, "", "", "Two squads on the left, the tank on the right. And luck.", 9_400);
        AddMessage(64, "Ingrid Holm", 12, "", "", "A mortar can't hit what stands right before it. Run, don't walk.", 5_600);
        AddMessage(0, "", 0, "", "", "The season ends in 2 days. Ranks 1 to 50 win gems.", 5_000);
        AddMessage(
            37,
            "Bruno Frost",
            17,
            "The Lighthouse",
            "7|2|1",
            "Has anybody seen my landing craft? Grey, one propeller, answers to Berta.",
            4_000
        );
        AddMessage(56, "Mara Stone", 14, "Sea Wolves", "1|3|1", "It's on my beach. Finders keepers.", 3_700);
        return lines;

        void AddMessage(int account, string nick, int level, string clan, string mark, string words, int ago)
        {
            var line = Json.NewObject();
            line.Account = account;
            line.Nick = nick;
            line.Level = level;
            line.ClanName = clan;
            line.ClanEmblem = mark;
            line["chat_msg"] = words;
            line["date"] = now - ago;
            line["chat_type"] = account == 0 ? nameof(ChatManager.MsgType.NOTICE) : nameof(ChatManager.MsgType.USER);
            lines.Add(line);
        }
    }
}
