namespace Foothold.Client;

/// <summary>The player's league and medals.</summary>
public sealed partial class LeftMenu
{
    public Label rankText = null!;
    public LeagueClassLayer leagueClass = null!;
    SceneObject noLeague = null!;

    /// <summary>The server's information about the season. It isn't requested again until the season ends.</summary>
    public Json? seasonInfo;

    /// <summary>Whether no season is running. The league shown is then that of the last season.</summary>
    public bool leagueEnd;

    /// <summary>The last league that was announced to the player.</summary>
    int announced;

    void AddLeague(Column column)
    {
        var league = column.IconButton("trophy", "", Theme.Steel, Rank).Hint("ui_btn_league").Height(90);
        noLeague = league.Object.GetInChildren<Image>().First().AnchorAt(.5f, 1, 45, 45, 0, -6).IgnoreLayout().Object;
        leagueClass = LeagueClassLayer.Put(league, 48).AnchorAt(.5f, 1, 48, 48, 0, -3).IgnoreLayout();
        rankText = league
            .Surface(Recipes.Tag(), "Medals")
            .AtBottom(12, 24, 6, 6)
            .IgnoreLayout()
            .Text("0", Theme.OnField(Theme.Tiny), Align.Center)
            .AtTop(0, 24, 3, 3);
        leagueClass.Object.Active = false;
    }

    public void SetRank(Json data) => SetRank(data.User.Medals, data);

    void SetRank(int medals, Json data)
    {
        if (seasonInfo is not null)
            Show(medals, data);
        else
            AskSeason(() => Show(medals, data));
    }

    void AskSeason(Action show) =>
        WWWHelper.PostQueue(
            "Pvp/LeagueSeasonInfo",
            new() { OnlyAsks = true },
            answer =>
            {
                seasonInfo = answer.data;
                (leagueEnd, var change) = LeagueSeason.Read(seasonInfo);
                this.CallAt(change, () => AskSeason(() => SetRank(UserData.instance!.data!)));
                show();
            },
            caller: this
        );

    void Show(int medals, Json data)
    {
        rankText.Text = TFUtil.NumberFormat(medals);
        leagueClass.Init(leagueEnd ? data.Season.PreviousLeague : data.Season.League, 0);
        leagueClass.Object.Active = leagueClass.league > 0;
        noLeague.Active = leagueClass.league == 0;
    }

    /// <summary>Announces a promotion or a relegation, once. The league's window shows it for longer.</summary>
    internal void AnnounceLeague()
    {
        var user = UserData.instance!;
        var league = user.data!.Season.League;
        if (user.GetLeagueUpDown() is not 0 and var change && league != announced)
            ViewLeadEffect(change);
        announced = league;
    }

    /// <param name="type">1 for a higher league, -1 for a lower one.</param>
    public void ViewLeadEffect(int type) => UI_Manager.inst!.Open<qz_levelupScreenEffect>(qz_levelupScreenEffect.Template.Path)?.Init(type);

    public void Rank()
    {
        if (!TFGrid.instance!.isVisit)
            UI_Manager.inst!.Open<UiLeague>("UI/Final/UiLeague")?.Init();
    }
}
