namespace Foothold.Client;

/// <summary>The rankings of the player's league and of all players, and what can be done with their entries.</summary>
public sealed partial class UiLeague
{
    const double FillSeconds = 0.6;
    const double FlashSeconds = 0.5;
    const int OwnLeague = 1;
    const int ThisSeason = 2;
    const int PodiumPlaces = 3;

    static readonly Vector2 besideFace = new(60, 0);

    /// <summary>The ranking being shown: this season's, or the last one's.</summary>
    Json? listed;
    bool showsLast;

    /// <summary>The small menu for a player in a row.</summary>
    SceneObject? userProfile;

    /// <summary>That player's entry in the ranking.</summary>
    public Json? rankerData;

    SceneObject? baloon;

    void ShowMine()
    {
        var change = UserData.instance!.GetLeagueUpDown();
        if (leagueEnd)
            ShowMoment("strait-night", Lang.Get("ui_lg_season_over"), () => SeasonTime, isBright: true, done: null);
        else if (change > 0)
            ShowMoment(Nations.Attack("landing"), Lang.Get("ui_lg_entrance_league_title"), Bonus, isBright: true, UpDownCheck);
        else if (change < 0)
            ShowMoment("strait-dark", Lang.Get("ui_lg_down_league_title"), Bonus, isBright: false, UpDownCheck);
        else
            ShowOwnLeague();

        static string Bonus() => Lang.Get("ui_lg_now_bonus_title");
    }

    /// <summary>Shows the player's league and medals, and how many medals the next league takes.</summary>
    void ShowStanding()
    {
        var row = SpecLeague.GetSpecWithId(Grade)!;
        var next = SpecLeague.GetSpecWithId(Grade + 1);
        var held = UserData.instance!.data!.User.Medals;
        m_leagueClassLayer.Init(Grade, Season["best_score"].Int);
        leagueName.Text = Lang.Get(row.league_name!);
        medals.Text = TFUtil.NumberFormat(held);
        m_leagueClassNextLayer.Object.Active = next is not null;
        toNext.Text = next is null
            ? Lang.Get("ui_lg_no_next")
            : Lang.Get("ui_lg_to_next", TFUtil.NumberFormat(Math.Max(0, next.ent_md - held)), Lang.Get(next.league_name!));
        if (next is not null)
            m_leagueClassNextLayer.Init(next.id, 0);
        // The emblem of the next league is beside the bar and the text
        var end = next is null ? 24 : 111;
        progress.AtTop(84, 33, 24, end);
        toNext.AtTop(129, 42, 24, end);
        progress.Value = next is null ? 1 : Math.Clamp((held - row.ent_md) / (float)(next.ent_md - row.ent_md), 0, 1);
    }

    void ShowOwnLeague()
    {
        ShowStanding();
        World.Tweens.Of(progress, qz_playerinfobinder.barValue).From(0, FillSeconds, Ease.OutCubic).InRealTime();
        SoundMng.Play("counter");
        ShowBonuses(bonuses, BonusOf(Grade), Theme.OnDark(Theme.Small, Weight.Heavy).In(Theme.GoodOnDark), BonusOf(Grade + 1));
        ShowLadder(Grade);
        m_leagueMsg.Object.Active = Grade == 0;
        if (Grade == 0)
            m_leagueMsg.Text = Lang.Get("ui_lg_league_00_guide_desc");
        else if (myLeagueInfo is not null)
            ListMine();
        else
            AskRanks(
                OwnLeague,
                answer =>
                {
                    myLeagueInfo = answer["league_rank"];
                    ListMine();
                }
            );
    }

    /// <summary>Shows the ranking of the player's league, scrolled to the player's own place.</summary>
    void ListMine()
    {
        m_scrollView.Count = myLeagueInfo!.Count;
        m_scrollView.ShowAgain();
        World.Interface.Arrange();
        var own = OwnPlace(myLeagueInfo);
        m_scrollView.View.Offset = Vector2.Min(m_scrollView.OffsetOf(Math.Max(0, own - 2)), m_scrollView.View.Range);
        CallAfter(FillSeconds, () => Flash(own));
    }

    static int OwnPlace(Json ranks)
    {
        for (var i = 0; i < ranks.Count; i++)
            if (UserData.IsMe(ranks[i].Account))
                return i;
        return 0;
    }

    /// <summary>Lights up the player's own row.</summary>
    void Flash(int place)
    {
        if (!m_scrollView.Shown.TryGetValue(place, out var row) || !row.ActiveInTree)
            return;
        var light = row.Tint(Theme.Amber.Top.Fade(.25f), 15).IgnoreLayout().Fill();
        light.StopsTouches = false;
        World.Tweens.Colour(light).Alpha.To(0, FlashSeconds, Ease.InQuad).InRealTime().Then(light.Object.Destroy);
    }

    /// <summary>Switches between this season's ranking and the last one's.</summary>
    public void TabClickPrevSeason()
    {
        ShowTop(!showsLast);
        // The same button now leads back
        World.Interface.TurnPage();
    }

    void ShowTop(bool isLast)
    {
        showsLast = isLast;
        listedSeason.Text = Lang.Get(isLast ? "ui_lg_last_season" : "ui_lg_this_season");
        lastSeason.Object.GetInChildren<Label>().First().Text = Lang.Get(isLast ? "ui_lg_this_season" : "ui_lg_last_season");
        // The podium shows the best of last season, which was a month ago
        var year = seasonInfo!["season_year"].Int;
        var month = seasonInfo["season_month"].Int;
        r_seasonText.Text = Lang.Get("ui_lg_season_term_title", $"{(month > 1 ? year : year - 1)}", $"{(month > 1 ? month - 1 : 12)}");
        ShowBest();
        if ((isLast ? UserData.instance!.topLeagueInfoPrev : topLeagueInfo) is { } known)
            List(known);
        else
        {
            List(Json.NewArray());
            AskRanks(isLast ? LeagueTable.LastSeason : ThisSeason, answer => Receive(answer["league_rank"]));
        }

        void Receive(Json ranks)
        {
            if (isLast)
                UserData.instance!.topLeagueInfoPrev = ranks;
            else
                topLeagueInfo = ranks;
            // The player may have switched to the other ranking by now
            if (beforeType == Top && showsLast == isLast)
                List(ranks);
        }
    }

    void List(Json ranks)
    {
        listed = ranks;
        r_scrollView.Count = ranks.Count;
        r_scrollView.View.Offset = Vector2.Zero;
        r_scrollView.ShowAgain();
    }

    /// <summary>Shows the best three players of last season, the first in the middle.</summary>
    void ShowBest()
    {
        TFUtil.DestroyChildrenNow(podium.Object);
        var best = UserData.instance!.BeforeSeasonInfo!["league_rank"];
        emptyText.Object.Active = best.Count == 0;
        foreach (var place in (int[])[2, 1, 3])
            if (place <= Math.Min(PodiumPlaces, best.Count))
                AddToPodium(place, best[place - 1]);
    }

    void AddToPodium(int place, Json person)
    {
        var height = 426 - place * 66;
        var stand = podium.Group($"Place {place}").Sized(183, height + 165);
        stand.Surface(PeopleSurfaces.Podium(place)).Fill(0, 165, 0, 0);
        var face = stand.Person(person.Account, person.Level, 135).AnchorAt(.5f, 1, 135, 135, 0, -15);
        stand.Object.Add<Button>().Clicked += () => ShowUserProfile(person, face.Object);
        stand.Text(TFUtil.NumberFormat(place), Theme.OnField(Theme.Display), Align.Center).AtTop(180, 84);
        stand.Text(Markup.Escape(person.Nick), Theme.OnField(Theme.Small), Align.Center, Wrap.Twice).AtTop(261, 54, 9, 9);
        var row = stand.Row(6, along: Align.Center).AtTop(315, 36);
        row.Picture("medal", 33);
        row.Text(TFUtil.NumberFormat(person.Medals), Theme.OnField(Theme.Small));
    }

    /// <summary>
    /// Opens the menu for the player in a row or on the podium: their profile, and a visit. If the same player is pressed again, it closes.
    /// </summary>
    void ShowUserProfile(Json entry, SceneObject face)
    {
        var isOpenThere = userProfile.Exists() && rankerData!.Account == entry.Account;
        UserProfile(false);
        if (isOpenThere)
            return;
        rankerData = entry;
        userProfile = this.Group("Member menu").Object;
        var menu = PersonMenu.Put(userProfile);
        menu.Show(entry.Account, entry.Level, entry.Nick);
        menu.Line("helmet", "ui_profile", () => ClickUserProfile(0));
        if (!UserData.IsMe(entry.Account))
            menu.Line("visit", "ui_btn_visit", () => ClickUserProfile(1));
        menu.Place(face.MiddleOnScreen() + besideFace, new(0, .5f));
    }

    public void UserProfile(bool show)
    {
        if (!show)
            userProfile.OrNull()?.Destroy();
    }

    /// <summary>Opens the profile of the player in the menu (0), or visits them (1). In the meantime, this window is hidden.</summary>
    public void ClickUserProfile(int index)
    {
        UserProfile(false);
        var account = rankerData!.Account;
        var user = rankerData.UserId;
        var shard = rankerData.Shard;
        void Hide() => SetShown(false);
        void Return() => SetShown(true);
        if (index == 0)
            UICommon.ShowProfile(account, user, shard, Return, _ => Hide(), this);
        else
            UICommon.VisitUser(account, user, shard, Hide, Return);
    }

    void SetShown(bool shown)
    {
        if (!IsDestroyed)
            Object.Active = shown;
    }

    /// <summary>Explains how many medals the player will start the next season with.</summary>
    public void OnClickResetGuide(int idx)
    {
        if (baloon.Exists())
        {
            OnClickResetGuideBaloon(idx);
            return;
        }
        var words = this.Surface(Recipes.Plate(18, 1), "Reset").AnchorAt(.5f, .5f, 573, 132, -579, 156);
        words
            .Text(
                Lang.Get("msg_guide_league_medal_reset", TFUtil.NumberFormat(SpecLeague.GetSpecWithId(Season.League)!.ent_md)),
                Theme.OnDark(Theme.Strong),
                Align.Center,
                Wrap.Words
            )
            .Fill(24, 12, 24, 12);
        words.Object.Add<Button>().Clicked += () => OnClickResetGuideBaloon(idx);
        baloon = words.Object;
        // A slow double click mustn't close it again
        World.Interface.TurnPage();
    }

    public void OnClickResetGuideBaloon(int idx) => baloon.OrNull()?.Destroy();
}
