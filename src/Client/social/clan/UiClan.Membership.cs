namespace Foothold.Client;

/// <summary>Joining and leaving a clan.</summary>
public sealed partial class UiClan
{
    /// <summary>The player's medals. They are never stored here, because a raid may end while the window is open.</summary>
    static int OwnMedals => UserData.StaticGetData("user")!.Medals;

    /// <summary>Whether the player has too few medals to join a clan.</summary>
    internal static bool LacksMedals(Json clan) => OwnMedals < clan.MedalsNeeded;

    /// <summary>Joins the clan being viewed, at once or by applying.</summary>
    public void ClanJoin()
    {
        var type = viewClanInfo.JoinType;
        var fields = new WWWHelper.Form
        {
            ["apply_type"] = 1,
            ["target_clan_idx"] = viewClanInfo.ClanId,
            ["apply_user_idx"] = -1,
            ["apply_shard_no"] = -1,
            ["apply_account_idx"] = -1,
        };
        if (LacksMedals(viewClanInfo))
            PopUp.ShowAlert(Lang.Get("ui_clan_few_medals"));
        else if (type == ClanRules.Open)
            PopUp.ShowPopUp(
                1,
                Lang.Get("ui_ask_join_clan"),
                () => WWWHelper.PostQueue("Clan/Join", fields, answer => Joined(answer, "ui_clan_joined"))
            );
        else if (type == ClanRules.OnRequest)
            PopUp.ShowPopUp(
                1,
                Lang.Get("ui_ask_apply_clan"),
                () => WWWHelper.PostQueue("Clan/Application", fields, answer => Joined(answer, "ui_clan_applied"))
            );
    }

    /// <summary>Called when the clan has accepted the player or received the application.</summary>
    void Joined(WWWHelper.Res answer, string words)
    {
        answer.Tell(Lang.Get(words));
        if (IsDestroyed)
            return;
        if (tabButtons.Exists())
            ShowNewClan(MyInfo, answer);
        // Without tabs, the clan was opened from a profile: its own page shows what has changed
        else
            Refresh(() => ViewClan(viewClanInfo.ClanId, viewedFrom));
    }

    public void ClanSecession() =>
        PopUp.Warn(
            Lang.Get(
                clan!.MemberCount < 2 ? "ui_ask_end_clan"
                : clan_myinfo!.MemberRank == 1 ? "ui_ask_leave_led_clan"
                : "ui_ask_leave_clan"
            ),
            () =>
                WWWHelper.PostQueue(
                    "Clan/Secession",
                    new() { ["target_clan_idx"] = clan!.ClanId, Nick = user!.Nick },
                    answer =>
                    {
                        UserData.instance.OrNull()?.ClanClear();
                        answer.Tell(Lang.Get("ui_clan_left"));
                        if (!IsDestroyed)
                            ShowNewClan(MyInfo, answer);
                    }
                )
        );
}
