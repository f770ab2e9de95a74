namespace Foothold.Client;

/// <summary>For developers: which server this is, and its news in each of the ways in which they can open.</summary>
public sealed partial class LoginMng
{
    void BuildDeveloper()
    {
        this.Text("", Look.OnField(Look.Small)).At(24, 24, 900, 30).Object.Add<qz_servercheck>();
        var keys = this.Row(12, name: "Developer").At(24, 66, 1000, 54);
        keys.Key("News when ready", Look.Steel, TestWebViewDelegation, size: Look.Small).Sized(240, 54);
        keys.Key("News at once", Look.Steel, TestWebViewFiexedResolution, size: Look.Small).Sized(240, 54);
        keys.Key("News in their frame", Look.Steel, TestWebViewReferenceTransform, size: Look.Small).Sized(240, 54);
        keys.Key("News one by one", Look.Steel, () => MakeBoard().Request(), size: Look.Small).Sized(240, 54);
    }

    public void TestWebViewDelegation() => OpenNews(0);

    public void TestWebViewFiexedResolution() => OpenNews(1);

    public void TestWebViewReferenceTransform() => OpenNews(2);

    void OpenNews(int opentype) => MakeBoard().ForceOpenNoticeWithType(opentype);
}
