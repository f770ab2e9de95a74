namespace Foothold.Client;

/// <summary>Celebrates something new, such as a ship, a unit or more room, with a fanfare. It closes by itself.</summary>
public sealed class TutorialNews : Component
{
    const double ShownSeconds = 1.1;
    const double FadeSeconds = .2;

    Layer layer = null!;

    internal void Build(int text, string icon)
    {
        layer = Object.Add<Layer>(all => all.Touchable = false);
        this.Tint(Theme.Ink.Fade(.45f));
        this.Surface(Recipes.Burst(), "Light").AnchorAt(.5f, .5f, 1020, 1020, 0, 90);
        this.Surface(ArmySurfaces.Medal(), "Medal").AnchorAt(.5f, .5f, 246, 246, 0, 90);
        this.Picture(icon, 165).AnchorAt(.5f, .5f, 165, 165, 0, 90);
        var plate = this.Surface(Recipes.NamePlate(World.Interface.SideColours), "Plate").AnchorAt(.5f, .5f, 0, 90, 0, -90);
        plate.AsRow(padding: new(72, 0));
        plate.Text("", Theme.OnField(Theme.Heading).In(Theme.Cream)).Object.Add<tutoriallangfitter>(words => words.textcode = text);
        Object.Add<qz_tutorialTimedObject>().hasAnimator = true;
    }

    protected override void OnStarted()
    {
        SoundMng.Play("jingle-achievement");
        this.PoppingIn();
        CallAfter(
            ShownSeconds,
            () => World.Tweens.Alpha(layer).To(0, FadeSeconds).Then(Object.Require<qz_tutorialTimedObject>().TriggerObject)
        );
    }
}
