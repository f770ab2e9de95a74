using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The player's mailbox: friend requests, parcels, news.</summary>
public sealed partial class Player
{
    // The codes that tell the game what kind of letter it is
    public const string Request = "F";
    public const string Parcel = "U";
    public const string Reward = "R";
    public const string News = "N";

    internal const string System = "SYSTEM";
    internal const string NoRoom = "ui_store_full";
    const int MaxLetters = 100;
    const long LetterSeconds = 7 * 86400;
    const long ForEver = 3650L * 86400;

    /// <summary>
    /// The kinds of letters that are deleted first when the mailbox is full, but never for something less important: a
    /// stranger's request mustn't push out a friend's parcel. Earned rewards are never deleted.
    /// </summary>
    static readonly string[] lessImportant = [News, Request, Parcel];

    internal Json Mail => tree.Mail;

    /// <summary>How many letters need an answer. News would otherwise be counted for ever.</summary>
    public int UnansweredLetters => Letters.Count(letter => letter["type"].Text != News);

    /// <summary>Letters that haven't expired, the newest first.</summary>
    public IEnumerable<Json> Letters => Mail.Where(letter => letter["end"].Long > game.Clock.Second).Reverse();

    public Json? Letter(string gift_idx) => Letters.FirstOrDefault(letter => letter["id"].Text == gift_idx);

    public Json? RequestOf(int account) =>
        Letters.FirstOrDefault(letter => letter["type"].Text == Request && letter["from"].Int == account);

    /// <param name="title">A key.</param>
    /// <param name="words">In the recipient's language; letters from people may be empty.</param>
    /// <param name="from">Null for the server itself.</param>
    /// <returns>The letter.</returns>
    public Json Post(string type, string title, string words = "", Player? from = null, Goods goods = default)
    {
        from?.MarkPresent();
        RemoveExpired();
        var letter = Json.NewObject();
        letter["id"] = NewIndex();
        letter["type"] = type;
        letter["title"] = title;
        letter["words"] = words;
        letter["from"] = from?.Account ?? 0;
        letter["time"] = game.Clock.Second;
        letter["end"] = game.Clock.Second + (type == Reward ? ForEver : LetterSeconds);
        if (goods.Count > 0)
        {
            letter["goods"] = goods.Code;
            letter["count"] = goods.Count;
        }
        var lesser = type == Reward ? lessImportant : lessImportant[..(Array.IndexOf(lessImportant, type) + 1)];
        var deletable = lesser.SelectMany(kind => Mail.Where(other => other["type"].Text == kind)).FirstOrDefault();
        Mail.Add(letter);
        if (Mail.Count > MaxLetters && deletable is not null)
            Mail.Remove(deletable);
        AddNews("gift_count", 0);
        return letter;
    }

    void RemoveExpired()
    {
        foreach (var old in Mail.Where(letter => letter["end"].Long <= game.Clock.Second).ToArray())
        {
            Mail.Remove(old);
            AddNews("gift_count", 0);
        }
    }

    /// <summary>Posts a letter, and notifies the player at once.</summary>
    public void Deliver(string type, string title, string words, Player? from, Goods goods)
    {
        Post(type, title, words, from, goods);
        game.ChatRooms.Signal(from ?? this, this, FriendRules.HasAsked, "gift");
    }

    /// <summary>Stores goods that didn't fit into the stores in letters, one for each resource, until there is room.</summary>
    public void PutAside(Goods rest)
    {
        if (Mail.FirstOrDefault(letter => letter["title"].Text == NoRoom && letter["goods"].Text == rest.Code) is { } letter)
            letter["count"] = (int)Math.Min(int.MaxValue, letter["count"].Long + rest.Count);
        else
            Post(Reward, NoRoom, goods: rest);
    }

    /// <summary>
    /// The mailbox in the game's format. Friend requests come first: players who collect one parcel after the other would accept those
    /// in between.
    /// </summary>
    public Json Gifts() => Json.NewArray(Letters.OrderByDescending(letter => letter["type"].Text == Request).Select(Gift));

    Json Gift(Json letter)
    {
        var gift = Json.NewObject();
        var goods = letter.Has("goods") ? Goods.Read(letter["goods"].Text, letter["count"].Int) : new(GoodsKind.Unknown, 0, 0);
        gift["gift_idx"] = letter["id"].Text;
        gift["gift_type"] = letter["type"].Text;
        gift["title"] = letter["title"].Text;
        gift["message"] = letter["words"].Text;
        gift["expire_remain_sec"] = letter["end"].Long - Math.Max(game.Clock.Second, letter["time"].Long);
        gift["item_id"] = goods.Type;
        gift["item_cnt"] = goods.Count;
        gift["extra_json"] = Json.NewObject();
        var field = goods.Kind switch
        {
            GoodsKind.Parts or GoodsKind.SkillParts => "parts_id",
            GoodsKind.Equipment => "spec_id",
            GoodsKind.UpgradeParts => "id",
            _ => "",
        };
        if (field.Length > 0)
            gift["extra_json"][field] = goods.Number.ToString(CultureInfo.InvariantCulture);
        var sender = game.Players.Peek(letter["from"].Int);
        gift["sender_nick"] = sender?.User.Nick ?? System;
        gift["sender_idx"] = sender?.Account ?? 0;
        if (sender is not null)
        {
            var clan = game.Clans.Of(sender);
            gift.Level = sender.User.Level;
            gift["clan_name"] = clan?.Name ?? "";
            gift.ClanEmblem = clan?.Mark ?? "";
        }
        return gift;
    }
}
