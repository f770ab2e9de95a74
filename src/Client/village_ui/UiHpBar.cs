using SkiaSharp;

namespace Foothold.Client;

/// <summary>What is left of something in a battle.</summary>
public sealed class UiHpBar : Component
{
    public static readonly Template Template = new("UI_2/UI_HP", root => root.Add<UiHpBar>().Build());

    static readonly SKColor own = Look.FillGood, other = Look.FillBad;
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
        Object.Need<UI_Fixing>().Init(target, true);
        bar.Colour = battleType == 0 ? own : other;
        var (width, height) = battleType > 0 ? (90, 70) : target.Get<Health>()?.hpBarType switch { Health.HpBarType.A => (48, 50), Health.HpBarType.C => (120, 90), _ => (90, 70) };
        bar.Hang(.5f, 0, width, 11, 0, height);
    }

    public void SetTeamColor(Health.Team team) => bar.Colour = team == Health.Team.A ? own : other;
    public void SetValue(float fraction) => bar.Value = Math.Clamp(fraction, 0, 1);
}
