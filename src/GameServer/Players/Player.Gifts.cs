namespace Foothold.GameServer;

/// <summary>Presents for coming back.</summary>
public sealed partial class Player
{
    /// <summary>How many days with a gift are remembered, in case a clock is wrong.</summary>
    const int GiftDaysKept = 50;

    /// <summary>Gives the player the next gift at the first login of a day, but not during the tutorial.</summary>
    public void WelcomeBack()
    {
        var visit = tree["visit_reward"];
        var today = game.Clock.Day;
        visit["visit_gift_received"] = 0;
        // After a visit while the machine's clock was ahead, the next gift comes tomorrow
        tree.LastVisit = Math.Min(today, tree.LastVisit ?? today);
        // After one while it was behind, today's gift may already have been given
        var given = tree.GiftDays;
        if (tree.LastVisit == today || given.Contains(today) || !IsTaught)
            return;
        var gifts = game.Tables.Gifts(Nation);
        var day = tree.LastGift % gifts.Length;
        tree.LastVisit = today;
        tree.GiftDays = [.. given.TakeLast(GiftDaysKept - 1), today];
        tree.LastGift = day + 1;
        visit["visit_gift_received"] = 1;
        visit["today_cycle"] = day + 1;
        var told = new Answer();
        game.Rewards.Give(this, gifts[day], told);
        visit["rest_in_mail"] = told.Data.Has("rest_in_mail") ? 1 : 0;
    }
}
