namespace Foothold.Client;

/// <summary>The choice between the two nations.</summary>
public sealed class qz_selectnational : Component
{
    sealed class SessionState
    {
        public int currentSelectedNation;
    }

    const float ShownX = -350;
    const float HiddenX = -1200;
    const float SlideSeconds = 0.5f;
    static readonly float[] usstatus = [7, 8, 7, 8, 9];
    static readonly float[] gmstatus = [6, 10, 8, 7, 7];

    /// <summary>The selected nation: 0 for none, 1 for Ulmira, 2 for Galdria.</summary>
    public static ref int currentSelectedNation => ref Session.Now.Of<SessionState>().currentSelectedNation;

    readonly float[] curv = new float[5];
    readonly float[] targetv = new float[5];
    float vertexTimestack = 1;
    StatShape statbar = null!;
    Label words = null!;
    ButtonFace[] sides = [];

    public SceneObject usPort = null!;
    public SceneObject germanPort = null!;
    public SceneObject usButton = null!;
    public SceneObject germanButton = null!;
    public SceneObject usFlag = null!;
    public SceneObject gerFlag = null!;

    internal void Build(Action chosen)
    {
        Object.Add<Layer>().Clips = true;
        usPort = Portrait("side-u", Nations.Ulmira, "ui_nation_u");
        germanPort = Portrait("side-g", Nations.Galdria, "ui_nation_g");
        var row = this.Row(24, along: Align.Center).At(732, 30, 690, 120);
        sides = [Side(row, "star", "flag-u", "ui_nation_u", USSelcte), Side(row, "plain", "flag-g", "ui_nation_g", GermanSelect)];
        words = this.Text("", Theme.OnPaper(Theme.Strong), Align.Center, Wrap.Words).At(762, 162, 630, 114);
        statbar = this.Put<StatShape>().At(957, 336, 246, 246);
        for (var i = 0; i < curv.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / curv.Length);
            this.Text(Lang.Get($"ui_nation_stat_{i + 1}"), Theme.OnPaper(Theme.Body, Weight.Bold).In(Theme.InkSoft), Align.Center)
                .At(1080 - 105 + sin * 222, 459 - 15 - cos * 150, 210, 30);
        }
        usButton = Join(chosen);
        germanButton = Join(chosen);
    }

    /// <summary>Adds the picture of a nation's people, with its emblem and name.</summary>
    SceneObject Portrait(string people, SideColours side, string name)
    {
        var port = this.Group(people).AnchorAt(.5f, .5f, 660, 780, HiddenX);
        port.Face(people, side.High).AnchorAt(.5f, .5f, 642, 642, 0, 33);
        var plate = port.Plate("Side").AnchorAt(.5f, 0, 420, 102, 0, 24);
        plate.Emblem(side).AnchorAt(0, .5f, 84, 84, 12);
        plate.Text(Lang.Get(name), Theme.OnDark(Theme.Title, Weight.Heavy), Align.Center).Fill(102, 6, 30, 6);
        var flag = plate.Object;
        if (side == Nations.Ulmira)
            usFlag = flag;
        else
            gerFlag = flag;
        return port.Object;
    }

    static ButtonFace Side(Row sides, string emblem, string flag, string name, Action chosen)
    {
        var button = sides.Button(Lang.Get(name), Theme.Steel, chosen, flag, Theme.Heading).Sized(318, 105);
        button.Object.Name = emblem;
        return button.Object.Require<ButtonFace>();
    }

    SceneObject Join(Action chosen) =>
        this.Button(Lang.Get("ui_nation_btn"), Theme.Amber, chosen, size: Theme.Heading).At(822, 699, 510, 96).Object;

    protected override void OnStarted() => USSelcte();

    protected override void OnDisabled() => usFlag.Active = gerFlag.Active = false;

    public void USSelcte() => Select(1, usPort, germanPort, usstatus);

    public void GermanSelect() => Select(2, germanPort, usPort, gmstatus);

    void Select(int nation, SceneObject port, SceneObject other, float[] status)
    {
        currentSelectedNation = nation;
        Slide(port, ShownX);
        Slide(other, HiddenX);
        usButton.Active = nation == 1;
        germanButton.Active = nation == 2;
        usFlag.Active = nation == 1;
        gerFlag.Active = nation == 2;
        for (var i = 0; i < sides.Length; i++)
            sides[i].Colours = i + 1 == nation ? Theme.Amber : Theme.Steel;
        words.Text = Lang.Get(nation == 1 ? "ui_nation_u_desc" : "ui_nation_g_desc");
        World.Interface.SideColours = nation == 1 ? Nations.Ulmira : Nations.Galdria;
        for (var i = 0; i < curv.Length; i++)
        {
            curv[i] = statbar.VertexDistances[i];
            targetv[i] = status[i] / 10;
        }
        vertexTimestack = 0;
    }

    void Slide(SceneObject port, float x) => World.Tweens.Position(port.Require<Box>()).X.Stop().To(x, SlideSeconds);

    /// <summary>
    /// Changes the polygon of the nation's strengths: the old one shrinks to its middle, and the new one grows from there.
    /// </summary>
    protected override void OnFrame()
    {
        if (vertexTimestack >= SlideSeconds && statbar.VertexDistances[0] == targetv[0])
            return;
        vertexTimestack = Math.Min(vertexTimestack + Clock.FrameTime, SlideSeconds);
        var turn = MathF.Cos(MathF.Tau * vertexTimestack);
        for (var i = 0; i < curv.Length; i++)
            statbar.VertexDistances[i] = turn > 0 ? curv[i] * turn : Math.Min(-turn, 1) * targetv[i];
    }
}
