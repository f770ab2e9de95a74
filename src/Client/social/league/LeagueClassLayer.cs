using System.Globalization;

namespace Foothold.Client;

/// <summary>The emblem of a league, with the number of its division.</summary>
public sealed class LeagueClassLayer : Component
{
    /// <summary>The numbers of the divisions, by the grade modulo 3: a league's lowest grade is its third division.</summary>
    public static readonly string[] numberSpriteImg = ["league-1", "league-3", "league-2"];

    public Image classImg = null!;
    public Image numberImg = null!;
    public int league;

    public static LeagueClassLayer Put(Component parent, float size)
    {
        var badge = parent.Picture("icon_league_00", size);
        var number = badge.Picture(numberSpriteImg[0], size * .3f).AnchorAt(.5f, 0, size * .3f, size * .3f);
        return badge.Object.Add<LeagueClassLayer>(layer =>
        {
            layer.classImg = badge;
            layer.numberImg = number;
        });
    }

    public static string PictureOf(int league) =>
        string.Create(CultureInfo.InvariantCulture, $"icon_league_{SpecLeague.LeagueOf(league):D2}");

    public void Init(int league, int _)
    {
        this.league = league;
        classImg.Picture = PictureOf(league);
        numberImg.Object.Active = league > 0;
        numberImg.Picture = numberSpriteImg[league % SpecLeague.Divisions];
    }
}
