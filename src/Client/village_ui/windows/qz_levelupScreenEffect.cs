namespace Foothold.Client;

/// <summary>Announces the player's new level or new league.</summary>
public sealed partial class qz_levelupScreenEffect : Component
{
    const double ShownSeconds = 2.5;

    public static readonly Template Template = new(
        "UI/Final/LevelUpScreenEffect",
        root => root.OnCanvas(Screens.News).Add<qz_levelupScreenEffect>().Build()
    )
    {
        Sample = root => root.Require<qz_levelupScreenEffect>().SetData(5, "icon_grade_3"),
    };

    public Label levelText = null!;
    public Image medalLogo = null!;
    public bool isLeagueEffect;
    Label name = null!;
    Box banner = null!;

    /// <summary>When the announcement disappears.</summary>
    double end;

    void Build()
    {
        Object.Add<Layer>(layer => layer.Touchable = false);
        banner = this.Group("Banner").AnchorAt(.5f, .5f, 900, 360, 0, 15);
        banner.Surface(Recipes.Burst()).AnchorAt(.5f, .5f, 900, 900);
        medalLogo = banner.Picture("medal", 180).AnchorAt(.5f, .5f, 180, 180, 0, 60);
        levelText = banner.Text("", Theme.OnField(Theme.Display), Align.Center).AtBottom(0, 90);
        name = banner.Text("", Theme.OnField(Theme.Title).In(Theme.Cream), Align.Center).AtBottom(-54, 60);
    }

    public void SetData(int level, string icon) => Show(Lang.Get("LEVEL_UP", TFUtil.NumberFormat(level)), icon, isGood: true);

    /// <summary>Announces that the player's league has changed.</summary>
    /// <param name="type">1 up, -1 down.</param>
    public void Init(int type)
    {
        isLeagueEffect = true;
        var grade = UserData.instance!.data!.Season.League;
        var league = Lang.Get(SpecLeague.GetSpecWithId(grade)!.league_name!);
        Show(Lang.Get(type > 0 ? "ui_league_up_msg" : "ui_league_down_msg", league), LeagueClassLayer.PictureOf(grade), isGood: type > 0);
    }

    void Show(string news, string icon, bool isGood)
    {
        levelText.Text = news;
        medalLogo.Picture = icon;
        // The player's name makes it clear that it is their level, not a building's
        name.Text = isLeagueEffect ? "" : UserData.instance.OrNull()?.data?.User.Nick ?? "";
        // A battle may bring a new league just when a building is finished: the announcements wait for each other
        var start = Math.Max(Clock.Time, World.All<qz_levelupScreenEffect>(alsoInactive: true).Max(other => other.end));
        end = start + ShownSeconds;
        Object.DestroyAfter(end - Clock.Time);
        if (start <= Clock.Time)
        {
            Appear();
            return;
        }
        Object.Active = false;
        // The next battle isn't interrupted
        FieldRoutines.Now.CallAfter(start - Clock.Time, Appear);

        void Appear()
        {
            // The league's window may have said it already
            if (IsDestroyed)
                return;
            Object.Active = true;
            banner.PoppingIn();
            if (isGood)
                SoundMng.Play("jingle-level-up");
        }
    }
}
