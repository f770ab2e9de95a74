namespace Foothold.Client;

/// <summary>For developers: shows which server this is, and opens its news in each possible way.</summary>
public sealed partial class LoginMng
{
    void BuildDeveloper()
    {
        this.Text("", Theme.OnField(Theme.Small)).At(24, 24, 900, 30).Object.Add<qz_servercheck>();
        var buttons = this.Row(12, name: "Developer").At(24, 66, 1000, 54);
        buttons.Button("News when ready", Theme.Steel, TestWebViewDelegation, size: Theme.Small).Sized(240, 54);
        buttons.Button("News at once", Theme.Steel, TestWebViewFiexedResolution, size: Theme.Small).Sized(240, 54);
        buttons.Button("News in their frame", Theme.Steel, TestWebViewReferenceTransform, size: Theme.Small).Sized(240, 54);
        buttons.Button("News one by one", Theme.Steel, () => MakeBoard().Request(), size: Theme.Small).Sized(240, 54);
    }

    public void TestWebViewDelegation() => OpenNews(0);

    public void TestWebViewFiexedResolution() => OpenNews(1);

    public void TestWebViewReferenceTransform() => OpenNews(2);

    void OpenNews(int opentype) => MakeBoard().ForceOpenNoticeWithType(opentype);
}
