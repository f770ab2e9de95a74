using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>New clans, and the changes that their leaders make.</summary>
public sealed class ClanFounding(Game game) : IRequests
{
    public void AddTo(RequestBook book)
    {
        book.Add("/Clan/Create", Create);
        book.Add("/Clan/Modify", Modify);
    }

    Answer Create(Player player, Fields fields)
    {
        if (player.User.ClanId > 0)
            return Answer.Refuse(ResultCode.ERR_ACT_STATE, "clan_has_one");
        if (player.Level(exType.CFC) == 0)
            return Answer.Refuse(ResultCode.ERR_CONDITION, "ui_clan_needs_hall");
        var name = fields.ClanName.Trim();
        if (!ClanRules.IsName(name))
            return Answer.Refuse(ResultCode.ERR_PARAMS, "clan_name_letters");
        if (!game.Store.IsClanNameFree(name))
            return Answer.Refuse(ResultCode.ERR_PARAMS, "clan_name_taken");
        if (!IsValid(fields))
            return ResultCode.ERR_PARAMS;
        if (player.PayGold(ClanRules.FoundingPrice, fields.Payment).Refuses(out var why))
            return why;
        var clan = game.Clans.Found(
            player,
            name,
            fields.ClanEmblem,
            ChatRooms.OneLine(fields.Introduction),
            fields.JoinType,
            fields.MedalsNeeded
        );
        game.ChatRooms.Pin(clan, "MRI", player);
        game.NeighbourLife.OnFounded(clan);
        return player.Done().With("clan", clan.Describe(player));
    }

    static bool IsValid(Fields fields) =>
        Emblem.IsValid(fields.ClanEmblem)
        && ChatRooms.OneLine(fields.Introduction).Length is > 0 and <= ClanRules.MaxMottoLength
        && fields.JoinType is ClanRules.Open or ClanRules.OnRequest or ClanRules.Closed
        && fields.MedalsNeeded is >= 1 and <= ClanRules.MaxRequiredMedals;

    /// <summary>Changes the clan's details, except for the name by which others know it.</summary>
    Answer Modify(Player player, Fields fields)
    {
        if (game.Clans.FindOwn(player, fields.Int("target_clan_idx"), Clan.Deputy) is not { } clan)
            return Answer.Refuse(ResultCode.ERR_USER_NOT_MATCH, "clan_no_say");
        if (!IsValid(fields))
            return ResultCode.ERR_PARAMS;
        Clans.Write(clan, fields.ClanEmblem, ChatRooms.OneLine(fields.Introduction), fields.JoinType, fields.MedalsNeeded);
        game.ChatRooms.Pin(clan, "CFG", player, player);
        foreach (var member in clan.Accounts.Where(account => account != player.Account))
            game.Players.Find(member)!.AddNews("clan", 0);
        return new Answer().With("clan", clan.Describe(player));
    }
}
