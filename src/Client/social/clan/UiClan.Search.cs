namespace Foothold.Client;

/// <summary>The clan search. The list grows as the player scrolls.</summary>
public sealed partial class UiClan
{
    const int PageSize = 10;
    const int MinLetters = 2;

    public int nowPage;
    public TextField searchClanName = null!;
    public Toggle codeCheck = null!;
    readonly List<Json> clans = [];
    RowList clanListContent = null!;
    Label noClans = null!;
    Button? foundingButton;
    bool hasMoreClans;

    /// <summary>The latest request for clans. Only its answer is shown.</summary>
    WWWHelper.Form? clanRequest;

    void ShowSearch()
    {
        var page = Panel("Search");
        searchClanName = page.Entry(Lang.Get("ui_clan_search_hint"), "people").At(24, 21, 720, 72);
        searchClanName.Limit = ClanRules.MaxNameLength;
        // Clearing the search shows all clans again
        searchClanName.Changed += text =>
        {
            if (text.Length == 0)
                ShowClanList(1);
        };
        searchClanName.Ended += byEnter =>
        {
            if (!byEnter)
                return;
            // An emptied field already shows all clans again
            if (searchClanName.Text.Length > 0)
                ClanListSearchCheck();
            searchClanName.FocusForMouse();
        };
        var byCode = page.Row(12, name: "By code").At(768, 21, 330, 72);
        codeCheck = byCode.Switch(Lang.Get("ui_by_code"), Theme.OnPaper(Theme.Body, Weight.Bold));
        codeCheck.Changed += isCode => searchClanName.Placeholder = Lang.Get(isCode ? "ui_clan_search_code" : "ui_clan_search_hint");
        var buttons = page.Row(18, along: Align.End, name: "Buttons").At(1110, 15, 654, 84);
        buttons.Button(Lang.Get("ui_friend_find"), Theme.Amber, ClanListSearchCheck, "target", Theme.Body).Sized(267, 84);
        // Only players without a clan can found one
        foundingButton = buttons
            .Button(Lang.Get("ui_profile_create_clan_tab"), Theme.Steel, () => TabClick(OwnClan), "flag", Theme.Body)
            .Sized(369, 84);
        foundingButton.Object.Active = !myClan;
        clanListContent = page.List(
            ClanRow.Template,
            (row, i) => row.Require<ClanRow>().Show(clans[i], clan => ViewClan(clan)),
            ClanRow.Height,
            spacing: 12,
            padding: new(6, 9, 30, 12)
        );
        clanListContent.View.Fill(18, 111, 21, 6);
        page.ScrollBar(clanListContent.View).AtEnd(15, 15, 120, 18);
        noClans = page.Text("", Theme.Quiet(Theme.Strong), Align.Center, Wrap.Words).Fill(300, 240, 300, 150);
        searchClanName.FocusForMouse();
        ShowClanList(1);
    }

    public void ClanListSearchCheck()
    {
        if (searchClanName.Text.Trim().Length >= MinLetters)
            ShowClanList(1);
        else
            PopUp.ShowAlert(Lang.Get("ui_clan_search_short"));
    }

    /// <summary>
    /// Requests a page of clans: search results, or any clans if there is no search. The first page starts a new list.
    /// </summary>
    public void ShowClanList(int page)
    {
        var text = searchClanName.Text.Trim();
        nowPage = page;
        hasMoreClans = false;
        var fields = clanRequest = new() { OnlyAsks = true };
        if (text.Length < MinLetters)
            fields["search_type"] = 0;
        else
        {
            fields["search_type"] = codeCheck.IsOn ? 2 : 1;
            fields["search_text"] = text;
        }
        fields["page"] = page;
        fields["offset"] = PageSize;
        WWWHelper.PostQueue(
            "Clan/Search",
            fields,
            answer =>
            {
                // The player may be searching for something else by now
                if (fields == clanRequest && !clanListContent.IsDestroyed)
                    AddClans(answer.data["clan_list"], page);
            },
            caller: this
        );
    }

    void AddClans(Json found, int page)
    {
        if (page == 1)
        {
            clans.Clear();
            clanListContent.View.Offset = Vector2.Zero;
        }
        clans.AddRange(found);
        hasMoreClans = found.Count == PageSize;
        clanListContent.Count = clans.Count;
        clanListContent.ShowAgain();
        noClans.Text = clans.Count == 0 ? Lang.Get("ui_clan_none_found") : "";
    }

    protected override void OnFrame()
    {
        if (hasMoreClans && clanListContent.Exists() && clanListContent.Shown.ContainsKey(clans.Count - 1))
            ShowClanList(nowPage + 1);
    }

    internal static string JoinType(int type) =>
        Lang.Get(
            type switch
            {
                ClanRules.Closed => "ui_clan_closed",
                ClanRules.OnRequest => "ui_clan_on_request",
                _ => "ui_clan_open",
            }
        );

    internal static string JoinIcon(int type) =>
        type switch
        {
            ClanRules.Closed => "lock",
            ClanRules.OnRequest => "mail",
            _ => "check",
        };
}
