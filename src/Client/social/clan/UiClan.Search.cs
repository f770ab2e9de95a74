namespace Foothold.Client;

/// <summary>Looking for a clan. The list goes on as far as somebody scrolls.</summary>
public sealed partial class UiClan
{
    const int PageSize = 10;
    const int LeastLetters = 2;

    public int nowPage;
    public TextField searchClanName = null!;
    public Toggle codeCheck = null!;
    readonly List<Json> clans = [];
    RowList clanListContent = null!;
    Label noClans = null!;
    bool hasMoreClans;

    void ShowSearch()
    {
        var page = Panel("Search");
        // Only who has no clan can found one
        var end = myClan ? 0 : 387;
        searchClanName = page.Entry(Lang.Get("ui_clan_search_hint"), "people").At(24, 21, 720, 72);
        searchClanName.Limit = 20;
        // Who looks for nothing any more sees all of them again
        searchClanName.Changed += text =>
        {
            if (text.Length == 0)
                ShowClanList(1);
        };
        searchClanName.Ended += byEnter =>
        {
            if (byEnter)
                ClanListSearchCheck();
        };
        var byCode = page.Row(12, name: "By code").At(768, 21, 330, 72);
        codeCheck = byCode.Switch(false);
        byCode.Text(Lang.Get("ui_by_code"), Look.OnPaper(Look.Body, Weight.Bold));
        page.Key(Lang.Get("ui_friend_find"), Look.Amber, ClanListSearchCheck, "target", Look.Body).At(1497 - end, 15, 267, 84);
        if (!myClan)
            page.Key(Lang.Get("ui_profile_create_clan_tab"), Look.Steel, () => TabClick(OwnClan), "flag", Look.Body).At(1395, 15, 369, 84);
        clanListContent = page.List(
            ClanRow.Template,
            (row, i) => row.Need<ClanRow>().Show(clans[i], clan => ViewClan(clan)),
            0,
            ClanRow.High,
            spacing: 12,
            padding: new(6, 9, 30, 12)
        );
        clanListContent.View.Fill(18, 111, 21, 6);
        page.ScrollBar(clanListContent.View).AtEnd(15, 15, 120, 18);
        noClans = page.Text("", Look.Quiet(Look.Strong), Align.Center, Wrap.Words).Fill(300, 240, 300, 150);
        ShowClanList(1);
    }

    public void ClanListSearchCheck()
    {
        if (searchClanName.Text.Trim().Length >= LeastLetters)
            ShowClanList(1);
        else
            PopUp.ShowAlert(Lang.Get("ui_clan_search_short"));
    }

    /// <summary>Asks for some clans: those that are searched for, or any. The first page begins a new list.</summary>
    public void ShowClanList(int page)
    {
        var text = searchClanName.Text.Trim();
        nowPage = page;
        hasMoreClans = false;
        var fields = new WWWHelper.Form();
        if (text.Length < LeastLetters)
            fields["search_type"] = 0;
        else
        {
            fields["search_type"] = codeCheck.IsOn ? 2 : 1;
            fields["search_text"] = text;
        }
        fields["page"] = page;
        fields["offset"] = PageSize;
        WWWHelper.PostQueue("Clan/Search", fields, answer => AddClans(answer.data["clan_list"], page), asker: this);
    }

    void AddClans(Json found, int page)
    {
        // Somebody may search for another one by now
        if (clanListContent.IsDestroyed || nowPage != page)
            return;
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
                ClanTerms.Closed => "ui_clan_closed",
                ClanTerms.OnRequest => "ui_clan_on_request",
                _ => "ui_clan_open",
            }
        );

    internal static string JoinIcon(int type) =>
        type switch
        {
            ClanTerms.Closed => "lock",
            ClanTerms.OnRequest => "mail",
            _ => "check",
        };
}
