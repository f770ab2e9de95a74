namespace Foothold.Client;

/// <summary>For developers: which server this is, and its news in each of the three ways in which they can open.</summary>
public sealed partial class LoginMng
{
    void BuildDeveloper()
    {
        this.Text("", Look.OnField(Look.Small)).At(24, 24, 900, 30).Object.Add<qz_servercheck>();
        var keys = this.Row(12, name: "Developer").At(24, 66, 900, 54);
        keys.Key("News when ready", Look.Steel, TestWebViewDelegation, size: Look.Small).Sized(240, 54);
        keys.Key("News at once", Look.Steel, TestWebViewFiexedResolution, size: Look.Small).Sized(240, 54);
        keys.Key("News in their frame", Look.Steel, TestWebViewReferenceTransform, size: Look.Small).Sized(240, 54);
    }

    public void TestWebViewDelegation() => OpenNews(0);

    public void TestWebViewFiexedResolution() => OpenNews(1);

    public void TestWebViewReferenceTransform() => OpenNews(2);

    void OpenNews(int opentype) => qz_noticeBoard.Template.Make<qz_noticeBoard>(canvas).ForceOpenNoticeWithType(opentype);
}
