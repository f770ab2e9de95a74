namespace Foothold.Client;

/// <summary>A moment worth a fanfare: a ship, a new unit, more room.</summary>
public sealed class TourNews : Component
{
    public static TourNews Put(SceneObject parent, int text, string icon)
    {
        var news = parent.Put<TourNews>("News");
        news.Object.Add<Layer>(layer => layer.Touchable = false);
        news.Tint(Look.Ink.Fade(.45f));
        news.Surface(Recipes.Burst(), "Light").Hang(.5f, .5f, 1020, 1020, 0, 90);
        news.Surface(ArmySurfaces.Medal(), "Medal").Hang(.5f, .5f, 246, 246, 0, 90);
        news.Picture(icon, 165).Hang(.5f, .5f, 165, 165, 0, 90);
        var plate = news.Surface(Recipes.NamePlate(news.World.Interface.Coat), "Plate").Hang(.5f, .5f, 0, 90, 0, -90);
        plate.Object.Add<Row>(row => row.Padding = new(72, 0));
        plate.Text("", Look.OnField(Look.Heading).In(Look.Cream)).Object.Add<tutoriallangfitter>(words => words.textcode = text);
        SoundMng.inst.OrNone()?.Effect(news.World.Sounds.Find("jingle-achievement"), 0, 100);
        return news.PoppingIn();
    }
}
