namespace Foothold.Client;

/// <summary>Old chat lines, which come with the login only.</summary>
public sealed partial class UserData
{
    void MergeChat(Json answer)
    {
        if (!ChatManager.instance.Exists())
            return;
        var chat = ChatManager.instance;
        foreach (var line in answer["chat_history_friend"])
        {
            line["chat_type"] = "USER";
            if (line["account_idx"].Int == answer["account_idx"].Int)
                line["nick"] = answer["user"]["nick"].Text;
            else if (
                data!["friends"]["friend_list"].LastOrDefault(friend => friend["account_idx"].Int == line["account_idx"].Int) is { } friend
            )
                line["nick"] = friend["nick"].Text;
            ListOf(chat.friendChats, line).Add(line);
        }
        foreach (var line in answer["chat_history_clan_friend"])
        {
            line["chat_type"] = "USER";
            ListOf(chat.clanPrivateChats, line).Add(line);
        }
        chat.clanChats.AddRange(answer["chat_history_clan"]);
    }

    static List<Json> ListOf(Dictionary<int, List<Json>> chats, Json line)
    {
        var friend = line["fr_account_idx"].Int;
        return chats.TryGetValue(friend, out var list) ? list : chats[friend] = [];
    }
}
