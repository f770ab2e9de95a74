using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Clans: viewing, joining and leaving them.</summary>
public sealed class ClanRequests(Game game) : IRequests
{
    const int MaxApplicants = 30;
    const int PageSize = 10;
    const int MaxPageSize = 50;

    // The values of "apply_type", besides joining
    const int Accept = 3;
    const int Refuse = 4;

    public void AddTo(RequestBook book)
    {
        book.Add("/Clan/MyClanInfo", Own);
        book.Add("/Clan/MemberList", Members);
        book.Add("/Clan/Search", Search);
        book.Add("/Clan/Join", JoinOrDecide);
        book.Add("/Clan/Application", Apply);
        book.Add("/Clan/ApplicationList", Applicants);
        book.Add("/Clan/Secession", Leave);
        book.Add("/Clan/GetBoard", Board);
        book.Add("/Clan/GetInfo", OfPlayer);
        book.Add("/Clan/Invite", Invite);
    }

    Answer Own(Player player, Fields fields) =>
        game.Clans.Of(player) is { } clan ? new Answer().With("clan", clan.Describe(player)) : new();

    /// <summary>Returns another player's clan.</summary>
    Answer OfPlayer(Player player, Fields fields) =>
        game.Players.Peek(fields.Int("to_account_idx")) is { } other && game.Clans.Of(other) is { } clan
            ? new Answer().With("req_clan", clan.Describe(player))
            : new();

    Answer Members(Player player, Fields fields)
    {
        if (game.Clans.Peek(fields.Int("target_clan_idx")) is not { } clan)
            return ResultCode.ERR_NOT_FOUND;
        var isOwn = fields.Int("req_type") == 3 && clan.GradeOf(player.Account) > 0;
        var application = Json.NewObject();
        application.ClanId = clan.Number;
        application["apply_idx"] = player.Account;
        return new Answer()
            .With("req_clan", clan.Describe(player))
            .With("req_clan_member", clan.List(isOwn ? player.Account : 0))
            .With("req_clan_application", Json.NewArray(clan.HasApplied(player.Account) ? [application] : []));
    }

    Answer Search(Player player, Fields fields)
    {
        const int ByName = 1;
        const int ByCode = 2;
        var type = fields.Int("search_type", 0);
        var text = fields.Text("search_text").Trim();
        var found = game.Store.Clans(type == ByName ? text : "", type == ByCode ? text : "");
        var size = Math.Clamp(fields.Int("offset", PageSize), 1, MaxPageSize);
        var page = found.Skip((Math.Max(1, fields.Int("page", 1)) - 1) * size).Take(size).Select(game.Clans.Peek).OfType<Clan>();
        return new Answer().With("clan_cnt", found.Count).With("clan_list", Json.NewArray(page.Select(clan => clan.Describe(player))));
    }

    /// <summary>Lets the player join a clan, or decides on an applicant: the game uses the same path for both.</summary>
    Answer JoinOrDecide(Player player, Fields fields) =>
        fields.Int("apply_type") is Accept or Refuse ? Decide(player, fields) : Join(player, fields);

    Answer Join(Player player, Fields fields)
    {
        if (game.Clans.Find(fields.Int("target_clan_idx")) is not { } clan)
            return ResultCode.ERR_NOT_FOUND;
        if (ReasonAgainst(player, clan, ClanRules.Open) is { } why)
            return why;
        game.Clans.Enter(clan, player);
        game.ChatRooms.Pin(clan, "MRI", player);
        game.NeighbourLife.OnJoined(player, clan);
        return player.Done().With("clan", clan.Describe(player));
    }

    Answer Apply(Player player, Fields fields)
    {
        if (game.Clans.Find(fields.Int("target_clan_idx")) is not { } clan)
            return ResultCode.ERR_NOT_FOUND;
        if (ReasonAgainst(player, clan, ClanRules.OnRequest) is { } why)
            return why;
        if (clan.HasApplied(player.Account))
            return Answer.Refuse(ResultCode.ERR_ACCEPT_FIELD, "ui_clan_applied");
        if (clan.Applications.Count >= MaxApplicants)
            return Answer.Refuse(ResultCode.ERR_MAX_OVER_LIMIT, "clan_full");
        game.Clans.Apply(clan, player);
        game.NeighbourLife.OnApplication(player, clan);
        return new();
    }

    /// <summary>Returns the reason why the player can't join this way, or null if they can.</summary>
    static Answer? ReasonAgainst(Player player, Clan clan, int joinType)
    {
        if (player.User.ClanId > 0)
            return Answer.Refuse(ResultCode.ERR_ACT_STATE, "clan_has_one");
        if (player.User.Medals < clan.MedalsNeeded)
            return Answer.Refuse(ResultCode.ERR_NOT_ENOUGH_LEVEL, "ui_clan_few_medals");
        if (!clan.HasRoom)
            return Answer.Refuse(ResultCode.ERR_MAX_OVER_LIMIT, "clan_full");
        return clan.JoinType == joinType ? null : ResultCode.ERR_CONDITION;
    }

    Answer Applicants(Player player, Fields fields)
    {
        if (game.Clans.FindOwn(player, fields.Int("target_clan_idx"), Clan.Officer) is not { } clan)
            return Answer.Refuse(ResultCode.ERR_USER_NOT_MATCH, "clan_no_say");
        var applicants = clan.Applications.Select(one => Application(game.Players.Peek(one.Int)!));
        return new Answer().With("clan_application", Json.NewArray(applicants));
    }

    static Json Application(Player applicant)
    {
        var application = Json.NewObject();
        application["apply_idx"] = applicant.Account;
        application["apply_nick"] = applicant.User.Nick;
        application.Level = applicant.User.Level;
        application.Medals = applicant.User.Medals;
        application.Account = applicant.Account;
        application.UserId = applicant.User.UserId;
        application.Shard = applicant.Tree.Shard;
        return application;
    }

    Answer Decide(Player player, Fields fields)
    {
        if (game.Clans.FindOwn(player, fields.Int("target_clan_idx"), Clan.Officer) is not { } clan)
            return Answer.Refuse(ResultCode.ERR_USER_NOT_MATCH, "clan_no_say");
        if (!clan.HasApplied(fields.Int("apply_idx")))
            return ResultCode.ERR_NOT_FOUND;
        var isAccepted = fields.Int("apply_type") == Accept;
        if (isAccepted && !clan.HasRoom)
            return Answer.Refuse(ResultCode.ERR_MAX_OVER_LIMIT, "clan_full");
        game.Clans.Decide(clan, game.Players.Find(fields.Int("apply_idx"))!, player, isAccepted);
        return new Answer().With("clan", clan.Describe(player));
    }

    Answer Leave(Player player, Fields fields)
    {
        if (game.Clans.FindOwn(player, fields.Int("target_clan_idx"), Clan.Member) is not { } clan)
            return Answer.Refuse(ResultCode.ERR_USER_NOT_MATCH, "clan_no_say");
        game.Clans.Leave(clan, player);
        // A clan without members has no board
        if (clan.Members.Count > 0)
            game.ChatRooms.Pin(clan, "MUR", player);
        return player.Done();
    }

    Answer Board(Player player, Fields fields)
    {
        if (fields.ClanId != player.User.ClanId || game.Clans.Of(player) is not { } clan)
            return Answer.Refuse(ResultCode.ERR_USER_NOT_MATCH, "clan_no_say");
        return new Answer().With(
            "board_list",
            game.ChatRooms.Board(player, clan, Math.Max(0, fields.Int("start_index", 0)), Math.Clamp(fields.Int("page_count", 20), 1, 100))
        );
    }

    Answer Invite(Player player, Fields fields)
    {
        if (game.Clans.Of(player) is not { } clan || game.Players.Find(fields.Int("to_account_idx")) is not { } other || other == player)
            return ResultCode.ERR_NOT_FOUND;
        if (other.User.ClanId > 0)
            return Answer.Refuse(ResultCode.ERR_ACT_STATE, "clan_invited_has_one");
        if (other.Letters.Any(letter => letter["title"].Text == "mail_clan_invitation" && letter["from"].Int == player.Account))
            return Answer.Refuse(ResultCode.ERR_ACCEPT_FIELD, "ui_clan_invited");
        other.Post(Player.News, "mail_clan_invitation", clan.Name, player);
        game.NeighbourLife.OnInvitation(clan, other);
        return new();
    }
}
