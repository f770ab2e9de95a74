namespace Foothold.Client;

/// <summary>
/// The health bars and upgrade signs above objects on the field, marks on the ground, and flying icons. All come from pools
/// that are filled once.
/// </summary>
public sealed partial class Effect : Component
{
    /// <summary>A cell of the ground.</summary>
    public readonly record struct Node(int gridX, int gridZ);

    const int MaxMarks = 30;
    const int MaxPrints = 160;
    const double PrintSeconds = 7;
    const float MineMarkSeconds = 1;

    public static Effect? instance => World.The<Effect>();

    readonly PoolManager hpBar = new();
    readonly PoolManager upgradeSign = new();
    readonly PoolManager bombMark = new();
    readonly PoolManager prints = new();
    readonly PoolManager fX_Mine_G_Area = new();

    /// <summary>The cells that already have the mark of an impact.</summary>
    readonly HashSet<Node> grid = [];

    public static Effect Instance => instance.OrNull() ?? new SceneObject("Effect Folder").Add<Effect>();

    protected override void OnCreated() => MemorySet();

    /// <summary>Fills the pools.</summary>
    void MemorySet()
    {
        var signs = World.Find("UpgradeSign Layer") ?? Object;
        Fill(hpBar, "UI_2/UI_HP", 1, World.Find("Hp Layer") ?? Object);
        Fill(upgradeSign, "UI_2/UI_UpgradeSign", 10, signs);
        Fill(fX_Mine_G_Area, "FX/Mark_Environment/FX_Mine_G_Area", 3, Object);
        Fill(bombMark, "FX/BombMark", MaxMarks, Object, ring: true);
        Fill(prints, BattleMarks.Print.Path, MaxPrints, Object, ring: true);
        FillGoods(signs);
    }

    static void Fill(PoolManager pool, string path, int count, SceneObject holder, bool ring = false)
    {
        if (qz_bundlemanager.GetSafePrefab(path) is { } template)
            pool.InitPool(template, count, holder, ring);
    }

    /// <summary>Clears the marks on the ground, for another field.</summary>
    public void BattleResetEffect()
    {
        bombMark.ResetPool();
        prints.ResetPool();
        fX_Mine_G_Area.ResetPool();
    }

    public UiHpBar SetHpBar(SceneObject _target)
    {
        var bar = hpBar.PopObject()!.Require<UiHpBar>();
        bar.Init(_target);
        return bar;
    }

    public void HideHpBar(UiHpBar _o) => hpBar.PushObject(_o.Object);

    public void HpBarReset() => hpBar.ResetPool();

    public SceneObject? SetUpgradeSign(Building _target)
    {
        if (upgradeSign.PopObject() is not { } sign)
            return null;
        sign.Require<UI_Fixing>().Init(_target.Object, true, _target.FrontCorner);
        return sign;
    }

    public void HideUpgradeSign(SceneObject _o) => upgradeSign.PushObject(_o);

    public void UpgradeSignReset() => upgradeSign.ResetPool();

    /// <summary>Leaves a print of feet, wheels or tracks on the ground for a while.</summary>
    public void Print(SpriteSet picture, Vector3 position, int heading)
    {
        if (prints.PopObject() is not { } mark)
            return;
        mark.Position = position;
        var view = mark.Require<SpriteView>();
        view.Picture = picture;
        view.Heading = heading;
        view.Colour = SkiaSharp.SKColors.White;
        World.Tweens.Colour(view).Stop().To(SkiaSharp.SKColors.White.WithAlpha(0), PrintSeconds);
    }

    /// <summary>Leaves a scorch mark where a projectile has landed, one per cell.</summary>
    public void BombMark(Vector3 _ps, float size)
    {
        var x = (int)MathF.Round(_ps.X, MidpointRounding.ToEven);
        var z = (int)MathF.Round(_ps.Z, MidpointRounding.ToEven);
        if (!grid.Add(new(x, z)) || bombMark.PopObject() is not { } mark)
            return;
        mark.Position = _ps;
        mark.LocalScale = new(2 * size);
    }

    public void BombMarkReset()
    {
        bombMark.ResetPool();
        grid.Clear();
    }

    /// <summary>Marks a mine that is about to go off.</summary>
    public void FX_Mine(Vector3 _ps) => fX_Mine_G_Area.Show(_ps with { Y = 0 }, MineMarkSeconds);
}
