namespace Foothold.Client;

/// <summary>
/// All that is seen only for a moment, and the bars and signs over things on the field. Everything comes from pools that are
/// filled once.
/// </summary>
public sealed partial class Effect : Component
{
    public sealed record Node(int gridX, int gridZ, bool isSet);

    const int Spark = 5;
    const int Gems = 4;
    const int Star = 4;
    const int GemSpark = 5;
    const int Marks = 30;
    const int Prints = 160;
    const double PrintSeconds = 7;
    const float SparkSeconds = 1.2f;
    const double MineSeconds = 1;

    public static Effect? instance;

    public readonly PoolManager[] eft = [.. Enumerable.Range(0, 6).Select(_ => new PoolManager())];

    /// <summary>Floating numbers; only where there is room for them.</summary>
    public PoolManager[] ui = [];
    public readonly PoolManager bombMark = new();
    public readonly PoolManager hpBar = new();
    public readonly PoolManager upgradeSign = new();
    public readonly PoolManager resImage = new();
    public readonly PoolManager fX_Mine_G_Area = new();
    public readonly PoolManager prints = new();
    public readonly List<Node> grid = [];

    public static Effect Instance => instance.OrNone() ?? new SceneObject("Effect Folder").Add<Effect>();

    protected override void OnCreated()
    {
        if (instance.Exists())
        {
            Object.Destroy();
            return;
        }
        instance = this;
        MemorySet();
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    void MemorySet()
    {
        var signs = World.Find("UpgradeSign Layer") ?? Object;
        Fill(eft[0], "FX/Mark_Environment/43_EFX_Get_Gold01", Spark, Object, true);
        Fill(eft[1], "FX/Mark_Environment/43_EFX_Get_Iron01", Spark, Object, true);
        Fill(eft[2], "FX/Mark_Environment/43_EFX_Get_Gas01", Spark, Object, true);
        Fill(eft[3], "FX/Mark_Environment/43_EFX_Get_titanium01", 1, Object, true);
        Fill(eft[Star], "UI New/UI_Star", 3, signs, false);
        Fill(eft[GemSpark], "FX/Mark_Environment/43_EFX_Get_Dia", Spark, Object, true);
        if (World.Find("TextArea") is { } room)
            Fill((ui = [new()])[0], "UI New/Number", 1, room, false);
        Fill(bombMark, "FX/BombMark", Marks, Object, true);
        Fill(prints, BattleMarks.Print.Path, Prints, Object, true);
        Fill(hpBar, "UI_2/UI_HP", 1, World.Find("Hp Layer") ?? Object, false);
        Fill(upgradeSign, "UI_2/UI_UpgradeSign", 10, signs, false);
        Fill(resImage, "UI/Final/ResImage", 10, signs, false);
        Fill(fX_Mine_G_Area, "FX/Mark_Environment/FX_Mine_G_Area", 3, Object, false);
    }

    static void Fill(PoolManager pool, string path, int count, SceneObject holder, bool ring)
    {
        if (qz_bundlemanager.GetSafePrefab(path) is { } template)
            pool.InitPool(template, count, holder, ring);
    }

    public void BattleResetEffect()
    {
        bombMark.ResetPool();
        prints.ResetPool();
        fX_Mine_G_Area.ResetPool();
    }

    public UiHpBar SetHpBar(SceneObject _target)
    {
        var bar = hpBar.PopObject()!.Need<UiHpBar>();
        bar.Init(_target);
        return bar;
    }

    /// <summary>What wheels and tracks leave on the ground, for a while.</summary>
    public void Print(SpriteSet picture, Vector3 place, int heading)
    {
        if (prints.PopObject() is not { } mark)
            return;
        mark.Position = place;
        var view = mark.Need<SpriteView>();
        view.Picture = picture;
        view.Heading = heading;
        view.Colour = SkiaSharp.SKColors.White;
        World.Tweens.Colour(view).Stop().To(SkiaSharp.SKColors.White.WithAlpha(0), PrintSeconds);
    }

    public void HideHpBar(UiHpBar _o) => hpBar.PushObject(_o.Object);

    public void HpBarReset() => hpBar.ResetPool();

    public SceneObject? SetUpgradeSign(Building _target)
    {
        if (upgradeSign.PopObject() is not { } sign)
            return null;
        sign.Need<UI_Fixing>().Init(_target.Object, true, _target.Middle);
        return sign;
    }

    public void HideUpgradeSign(SceneObject _o) => upgradeSign.PushObject(_o);

    public void UpgradeSignReset() => upgradeSign.ResetPool();

    public void BombMarkReset()
    {
        bombMark.ResetPool();
        grid.Clear();
    }

    /// <summary>The ground remembers where something came down: once a cell.</summary>
    public void BombMark(Vector3 _ps, float size)
    {
        var x = (int)MathF.Round(_ps.X, MidpointRounding.ToEven);
        var z = (int)MathF.Round(_ps.Z, MidpointRounding.ToEven);
        if (CheckBoomGrid(x, z))
            return;
        grid.Add(new(x, z, true));
        if (bombMark.PopObject() is not { } mark)
            return;
        mark.Position = _ps;
        mark.LocalScale = new(2 * size);
    }

    public bool CheckBoomGrid(int _x, int _z) => grid.Exists(node => node.isSet && node.gridX == _x && node.gridZ == _z);

    public IEnumerator<Wait> FX_Mine(Vector3 _ps)
    {
        Log.Debug("FX_Mine...");
        if (fX_Mine_G_Area.PopObject() is not { } area)
            yield break;
        area.Position = _ps with { Y = 0 };
        yield return Wait.Seconds(MineSeconds);
        fX_Mine_G_Area.PushObject(area);
    }
}
