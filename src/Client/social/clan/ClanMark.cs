namespace Foothold.Client;

/// <summary>
/// The emblem of a clan, drawn from its text: "2|5|1" is the third symbol in the second colour on the sixth shape.
/// </summary>
public sealed class ClanMark : Component
{
    internal const string DefaultEmblem = "0|0|0";

    /// <summary>The numbers of the symbol, the shape and the colour.</summary>
    public int[] param = new int[3];
    public string clanMarkString = "";

    public void MarkInit(string text)
    {
        Setting(text);
        Init();
    }

    public void Setting(string text) => clanMarkString = text.Length > 0 ? text : DefaultEmblem;

    /// <summary>Reads the emblem's text. It may come from other players, so invalid numbers count as 0.</summary>
    public void Init()
    {
        var emblem = Emblem.Read(clanMarkString);
        param = [emblem.Symbol, emblem.Shape, emblem.Colour];
        Draw();
    }

    /// <summary>Shows another symbol (0), shape (1) or colour (2).</summary>
    public void ChangeImg(int type, int num)
    {
        if (type is < 0 or > 2)
            return;
        param[type] = num;
        Draw();
    }

    public string GetColorString() => string.Join('|', param);

    void Draw() => Object.Require<Surface>().Recipe = PeopleSurfaces.ClanMark(Emblem.Read(GetColorString()));
}
