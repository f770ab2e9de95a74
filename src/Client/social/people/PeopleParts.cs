using System.Globalization;

namespace Foothold.Client;

/// <summary>The portraits of people and the emblems of clans, for all windows.</summary>
static class PeopleParts
{
    extension(Component parent)
    {
        /// <summary>Adds a person's portrait, with their level if it is known.</summary>
        public Surface Person(int account = 0, int level = 0, float size = 72)
        {
            var face = parent.Face(PictureOf(account), size: size);
            var badge = face.Badge("", Theme.Level);
            // On a small face, the badge must not cover the smile
            badge.Object.Require<Box>().AnchorAt(1, 0, 0, 36, size < 72 ? 18 : 9, size < 72 ? -12 : -9);
            face.ShowPerson(account, level);
            return face;
        }

        public Surface ClanMark(string emblem = "", float size = 72)
        {
            var mark = parent.Surface(PeopleSurfaces.ClanMark(default(Emblem)), "ClanMark").Sized(size, size);
            mark.Object.Add<ClanMark>().MarkInit(emblem);
            return mark;
        }
    }

    extension(Surface surface)
    {
        /// <summary>Shows another person in an existing portrait, because lists reuse their rows.</summary>
        public void ShowPerson(int account, int level = 0)
        {
            surface.Recipe = Recipes.Face(
                qz_imagepreloader.GetSprite(PictureOf(account)),
                UserData.IsMe(account) ? Theme.Brass : Theme.PaperEdge
            );
            surface.Object.GetInChildren<Badge>(alsoInactive: true).First().Text = level > 0 ? TFUtil.NumberFormat(level) : "";
        }

        public void ShowClan(string emblem) => surface.Object.Require<ClanMark>().MarkInit(emblem);
    }

    /// <summary>The server time at which somebody was last online.</summary>
    /// <param name="person">Any record from the server. Some only say how long ago that was.</param>
    public static double LastSeen(Json person) =>
        person.Has("upd_time") ? person["upd_time"].Double : UserData.ServerTime() - person["past_time_from_active"].Double;

    /// <summary>Returns how long somebody has been away, in the shortest form: "5m", "2h".</summary>
    public static string Away(double lastSeen)
    {
        var seconds = UserData.ServerTime() - lastSeen;
        var unit =
            seconds >= TFUtil.daybase ? TFUtil.daybase
            : seconds >= TFUtil.hourbase ? TFUtil.hourbase
            : TFUtil.minbase;
        return TFUtil.ShownTime(Math.Max(1, Math.Floor(seconds / unit)) * unit);
    }

    /// <summary>
    /// The picture of a person. Other people's faces depend on their number; the player is shown as a commander of their nation.
    /// </summary>
    internal static string PictureOf(int account)
    {
        if (!UserData.IsMe(account))
            return string.Create(CultureInfo.InvariantCulture, $"person-{Math.Max(0, account)}");
        return Nations.IsGaldria ? "marshal" : "officer";
    }
}
