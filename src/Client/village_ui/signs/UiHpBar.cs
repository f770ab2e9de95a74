using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// What is left of something in a battle. Over soldiers it is seen for a moment after each hit, and stays over those in trouble:
/// in a crowd one would otherwise see nothing but bars.
/// </summary>
public sealed class UiHpBar : Component
{
    public static readonly Template Template = new("UI_2/UI_HP", root => root.Add<UiHpBar>().Build());

    static readonly SKColor own = Look.FillGood;
    static readonly SKColor other = Look.FillBad;
    const float ScreenHigh = 1080;
    const float LeastScale = 0.4f;
    const float Trouble = 0.35f;
    const double SeenSeconds = 1.5;

    public SceneObject target = null!;

    /// <summary>0 a unit, 1 a building, 2 a command centre.</summary>
    public int battleType;
    Bar bar = null!;
    Box place = null!;

    /// <summary>Of a soldier's bar over the ground, in units of the bar.</summary>
    float height;

    /// <summary>The part that is left from which on one sees each hit.</summary>
    float seenBelow;
    double seenUntil;

    void Build()
    {
        Object.Add<Box>().Hang(.5f, .5f, 1, 1);
        Object.Add<UI_Fixing>();
        bar = this.Health(1);
        place = bar.Object.Need<Box>();
    }

    public void Init(SceneObject target)
    {
        this.target = target;
        if (target.Tag == "Unit")
            battleType = 0;
        else
            battleType = target.Get<Building>()?.specBldInfo?.isCommandCenter == true ? 2 : 1;
        Object.Need<UI_Fixing>().Init(target, battleType > 0);
        bar.Colour = battleType == 0 ? own : other;
        if (battleType > 0)
            bar.Hang(.5f, 0, 90, 11, 0, HeightOverBuilding());
        else
            HangOverUnit(target.Get<Health>()?.hpBarType ?? Health.HpBarType.B);
    }

    /// <summary>Close over what is low, or one takes the bar for that of the gun behind it.</summary>
    float HeightOverBuilding()
    {
        const float usual = 70;
        const float air = 5;
        const float unit = ScreenHigh / 2 / ConfigGame.defaultSize;
        var body = target.Get<Building>()?.buildingSprite?.Picture?.At(0, out _);
        return body is null ? usual : MathF.Min(usual, air - body.Reach.Top * unit);
    }

    void HangOverUnit(Health.HpBarType size)
    {
        var width = size switch
        {
            Health.HpBarType.A => 46,
            Health.HpBarType.C => 130,
            _ => 95,
        };
        height = size switch
        {
            Health.HpBarType.A => 140,
            Health.HpBarType.C => 190,
            _ => 165,
        };
        // A man's scratch is no news; a tank's is
        seenBelow = size == Health.HpBarType.A ? 0.75f : 1;
        bar.Hang(.5f, 0, width, 14, 0, height);
        bar.Value = 1;
        Shrink();
    }

    protected override void OnLateFrame()
    {
        if (battleType != 0)
            return;
        Shrink();
        var isHit = bar.Value < seenBelow && Clock.Time < seenUntil;
        bar.Enabled = isHit || bar.Value < Trouble;
    }

    /// <summary>
    /// A hundred of a soldier's bar's units are one of the field's. From afar it shrinks no further, but still hangs just above the head.
    /// </summary>
    void Shrink()
    {
        if (VillageCamera.instance.OrNone() is not { } camera)
            return;
        var field = ScreenHigh / 2 / camera.villViewCamera.Size / 100;
        var scale = MathF.Max(LeastScale, field);
        Object.LocalScale = new(scale);
        place.Position = new(0, height * field / scale);
    }

    public void SetTeamColor(Health.Team team) => bar.Colour = team == Health.Team.A ? own : other;

    public void SetValue(float fraction)
    {
        fraction = Math.Clamp(fraction, 0, 1);
        if (fraction != bar.Value)
            seenUntil = Clock.Time + SeenSeconds;
        bar.Value = fraction;
    }
}
