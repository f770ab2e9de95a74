using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// The health bar of a unit or a building in a battle. Soldiers only show it for a moment after each hit, or permanently
/// when their health is low: otherwise a crowd would be nothing but bars.
/// </summary>
public sealed class UiHpBar : Component
{
    public static readonly Template Template = new("UI_2/UI_HP", root => root.Add<UiHpBar>().Build());

    static readonly SKColor own = Theme.FillGood;
    static readonly SKColor other = Theme.FillBad;
    const float ScreenHeight = 1080;
    const float MinScale = 0.4f;
    const float LowHealth = 0.35f;
    const double ShownSeconds = 1.5;

    /// <summary>How long the bar of a hidden mine stays after a hit: a single sapper needs less for the next grenade.</summary>
    const double ShownSecondsOverMine = 3;

    public SceneObject target = null!;

    /// <summary>The owner of the bar: 0 for a unit, 1 for a building, 2 for a command centre.</summary>
    public int battleType;
    Bar bar = null!;
    Box place = null!;

    /// <summary>The height of a soldier's bar above the ground, in units of the bar.</summary>
    float height;

    /// <summary>The fraction of health below which the bar appears with every hit.</summary>
    float shownBelow;
    double shownUntil;

    /// <summary>The mine below the bar, if it is one.</summary>
    Health? mine;

    void Build()
    {
        Object.Add<Box>().AnchorAt(.5f, .5f, 1, 1);
        Object.Add<UI_Fixing>();
        bar = this.Health(1);
        place = bar.Object.Require<Box>();
    }

    public void Init(SceneObject target)
    {
        this.target = target;
        if (target.Tag == "Unit")
            battleType = 0;
        else
            battleType = target.Get<Building>()?.specBldInfo?.isCommandCenter == true ? 2 : 1;
        mine = target.Get<Health>() is { isMine: true } health ? health : null;
        Object.Require<UI_Fixing>().Init(target, battleType > 0);
        bar.Colour = battleType == 0 ? own : other;
        // The bar may have been hidden over a soldier before
        bar.Enabled = true;
        bar.Value = 1;
        if (battleType > 0)
            bar.AnchorAt(.5f, 0, 90, 11, 0, HeightOverBuilding());
        else
            PlaceOverUnit(target.Get<Health>()?.hpBarType ?? Health.HpBarType.B);
    }

    /// <summary>
    /// The height of the bar over a building. It is close to low buildings, or it would seem to belong to the gun behind
    /// them.
    /// </summary>
    float HeightOverBuilding()
    {
        const float usual = 70;
        const float gap = 5;
        const float unit = ScreenHeight / 2 / ConfigGame.defaultSize;
        var body = target.Get<Building>()?.buildingSprite?.Picture?.At(0, out _);
        return body is null ? usual : MathF.Min(usual, gap - body.Reach.Top * unit);
    }

    void PlaceOverUnit(Health.HpBarType size)
    {
        var width = size switch
        {
            Health.HpBarType.A => 48,
            Health.HpBarType.C => 120,
            _ => 90,
        };
        height = size switch
        {
            Health.HpBarType.A => 140,
            Health.HpBarType.C => 190,
            _ => 165,
        };
        // A scratch on a man isn't worth showing; one on a tank is
        shownBelow = size == Health.HpBarType.A ? 0.75f : 1;
        bar.AnchorAt(.5f, 0, width, 14, 0, height);
        Shrink();
    }

    protected override void OnLateFrame()
    {
        // A hidden mine can't be seen: once nobody attacks it any more, its bar would be left behind over bare ground
        if (mine is not null)
            bar.Enabled = mine.IsSeen || Clock.Time < shownUntil;
        if (battleType != 0)
            return;
        Shrink();
        var isHit = bar.Value < shownBelow && Clock.Time < shownUntil;
        bar.Enabled = isHit || bar.Value < LowHealth;
    }

    /// <summary>
    /// Scales a soldier's bar with the field: a hundred units of the bar are one unit of the field. From a distance the bar
    /// stops shrinking, but stays just above the head.
    /// </summary>
    void Shrink()
    {
        if (VillageCamera.instance.OrNull() is not { } camera)
            return;
        var field = ScreenHeight / 2 / camera.villViewCamera.Size / 100;
        var scale = MathF.Max(MinScale, field);
        Object.LocalScale = new(scale);
        place.Position = new(0, height * field / scale);
    }

    public void SetTeamColor(Health.Team team) => bar.Colour = team == Health.Team.A ? own : other;

    public void SetValue(float fraction)
    {
        fraction = Math.Clamp(fraction, 0, 1);
        if (fraction != bar.Value)
            shownUntil = Clock.Time + (mine is null ? ShownSeconds : ShownSecondsOverMine);
        bar.Value = fraction;
    }
}
