using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Letters and parcels.</summary>
public sealed class MailRequests
{
    public MailRequests(Game game, RequestBook book)
    {
        book.Add("/Gift/GiftList_v2", (_, _) => new Answer().With("gift_list", Json.NewArray()));
        book.Add("/Gift/GiftAction", (_, _) => ResultCode.ERR_NOT_FOUND);
    }
}
