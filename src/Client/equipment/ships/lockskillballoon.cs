namespace Foothold.Client;

/// <summary>A balloon above a locked slot that says what unlocks it, and disappears after a moment.</summary>
public sealed class lockskillballoon : Component
{
    const double ShownSeconds = 3;

    public static readonly Template Template = new("UI/Final/lockskillbaloon", root => root.Add<lockskillballoon>().Build())
    {
        Sample = root => root.Require<lockskillballoon>().text.Text = Lang.Get("ui_skill_slot_open_condition", "4"),
    };

    Label text = null!;

    void Build()
    {
        Object.Add<Surface>(balloon => balloon.Recipe = Recipes.Tip());
        this.AsRow(padding: new(24, 15, 24, 33), along: Align.Center);
        Object.GetOrAdd<Box>().AnchorAt(.5f, .5f, 0, 0);
        text = this.Text("", Theme.OnDark(Theme.Body, Weight.Bold));
    }

    /// <param name="window">The window to add the balloon to. It covers the screen.</param>
    internal static void Show(Component window, SceneObject place, string words)
    {
        Hide(window);
        var balloon = Template.Make<lockskillballoon>(window.Object);
        TFUtil.SetUiText(balloon.text, words);
        qz_skillinfoballoon.PutAbove(balloon.Object.Require<Box>(), place);
        balloon.World.Tweens.Scale(balloon.Object).From(new(.6f), 0.2, Ease.OutCubic).InRealTime();
        balloon.Object.DestroyAfter(ShownSeconds);
    }

    /// <summary>Removes the balloon, because the player has turned to another slot, or this one has just been unlocked.</summary>
    internal static void Hide(Component window) => window.Object.GetInChildren<lockskillballoon>().FirstOrDefault()?.Object.Destroy();
}
