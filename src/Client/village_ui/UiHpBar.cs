using SkiaSharp;

namespace Foothold.Client;

/// <summary>What is left of something in a battle.</summary>
public sealed class UiHpBar : Component
{
    public static readonly Template Template = new("UI_2/UI_HP", root => root.Add<UiHpBar>().Build());

    static readonly SKColor own = Look.FillGood, other = Look.FillBad;
    const float ScreenHigh = 1080, LeastScale = 0.45f;
    Bar bar = null!;

    public SceneObject? target;
    /// <summary>0 a unit, 1 a building, 2 a command centre.</summary>
    public int battleType;

    void Build()
    {
        Object.Add<Box>().Hang(.5f, .5f, 1, 1);
        Object.Add<UI_Fixing>();
        bar = this.Health(1);
    }

    public void Init(SceneObject target)
    {
        this.target = target;
        battleType = target.Tag == "Unit" ? 0 : target.Get<Building>()?.specBldInfo?.ex_type == SpecBuilding.exType.COM ? 2 : 1;
        Object.Need<UI_Fixing>().Init(target, battleType > 0);
        bar.Colour = battleType == 0 ? own : other;
        if (battleType > 0) bar.Hang(.5f, 0, 90, 11, 0, 70);
        else
        {
            // Half a cell over a man, or a crowd disappears behind its bars
            var (width, height) = target.Get<Health>()?.hpBarType switch { Health.HpBarType.A => (60, 125), Health.HpBarType.C => (140, 190), _ => (110, 160) };
            bar.Hang(.5f, 0, width, 17, 0, height);
            Shrink();
        }
    }

    protected override void OnLateFrame()
    {
        if (battleType == 0) Shrink();
    }

    /// <summary>Over soldiers a hundred of its units are one of the field's, however near the camera is.</summary>
    void Shrink()
    {
        if (VillageCamera.instance.OrNone() is { } camera) Object.LocalScale = new(MathF.Max(LeastScale, ScreenHigh / 2 / camera.villViewCamera.Size / 100));
    }

    public void SetTeamColor(Health.Team team) => bar.Colour = team == Health.Team.A ? own : other;
    public void SetValue(float fraction) => bar.Value = Math.Clamp(fraction, 0, 1);
}
