using System.Globalization;

namespace Foothold.Client;

/// <summary>How people and clans are shown, wherever they are.</summary>
static class PeopleParts
{
    extension(Component parent)
    {
        /// <summary>Somebody's head, and his level if it is known.</summary>
        public Surface Person(int account = 0, int level = 0, float size = 72)
        {
            var face = parent.Face(PictureOf(account), size: size);
            var badge = face.Badge("", Look.Level);
            // On a small face it must not cover the smile
            badge.Object.Need<Box>().Hang(1, 0, 0, 36, size < 72 ? 18 : 9, size < 72 ? -12 : -9);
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
        /// <summary>Rows are used again for others.</summary>
        public void ShowPerson(int account, int level = 0)
        {
            surface.Recipe = Recipes.Face(
                qz_imagepreloader.GetSprite(PictureOf(account)),
                UserData.IsMe(account) ? Look.Brass : Look.PaperEdge
            );
            surface.Object.GetInChildren<Badge>(alsoInactive: true).First().Text = level > 0 ? TFUtil.NumberFormat(level) : "";
        }

        public void ShowClan(string emblem) => surface.Object.Need<ClanMark>().MarkInit(emblem);
    }

    /// <summary>How long somebody has been away, as short as it can be said: "5m", "2h".</summary>
    public static string Away(double seconds)
    {
        var unit =
            seconds >= TFUtil.daybase ? TFUtil.daybase
            : seconds >= TFUtil.hourbase ? TFUtil.hourbase
            : TFUtil.minbase;
        return TFUtil.ShownTime(Math.Max(1, Math.Floor(seconds / unit)) * unit);
    }

    /// <summary>Everybody has a face of his own, by his number; the player himself is a commander of his nation.</summary>
    static string PictureOf(int account)
    {
        if (!UserData.IsMe(account))
            return string.Create(CultureInfo.InvariantCulture, $"person-{Math.Max(0, account)}");
        return Nations.IsGaldria ? "marshal" : "officer";
    }
}
