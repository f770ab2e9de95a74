namespace Foothold.Client;

/// <summary>Describes a skill, a unit or a ship, right above its picture. A window has one for all of them.</summary>
public sealed class qz_skillinfoballoon : Component
{
    const float Width = 366;

    Label title = null!;
    Label text = null!;
    Label needs = null!;

    /// <param name="window">
    /// The window to add the balloon to. It covers the screen. Anything added later is drawn over the balloon.
    /// </param>
    internal static qz_skillinfoballoon Put(Component window, float width = Width)
    {
        var tip = window.Tip("", "", width);
        var words = tip.Object.GetInChildren<Label>().ToArray();
        var balloon = tip.Object.Add<qz_skillinfoballoon>(one =>
        {
            one.title = words[0];
            one.text = words[1];
        });
        balloon.needs = tip.Text("", Theme.OnDark(Theme.Small, Weight.Bold).In(Theme.BadOnDark), wrap: Wrap.Words);
        tip.Object.Add<Layer>(layer => layer.Touchable = false);
        tip.Object.Active = false;
        return balloon;
    }

    /// <param name="missing">What the ship needs before it can use the skill; empty if it already can.</param>
    public void SetData(SpecSkill.Info skillinfo, string missing, SceneObject icon) =>
        Show(Lang.Get(skillinfo.name), Lang.Get(skillinfo.desc), missing, icon);

    internal void Show(string name, string description, string missing, SceneObject place)
    {
        TFUtil.SetUiText(title, name);
        TFUtil.SetUiText(text, description);
        needs.Object.Active = missing.Length > 0;
        TFUtil.SetUiText(needs, missing);
        Object.Require<Surface>().PointUp(false);
        PutAbove(Object.Require<Box>(), place);
        Object.Active = true;
    }

    /// <summary>Moves the balloon from above an object to below it, if it covers anything above the list that the object is in.</summary>
    internal void StayIn(ScrollView list, SceneObject place)
    {
        World.Interface.Arrange();
        if (TopOf(Object) <= TopOf(list.Object))
            return;
        Object.Require<Surface>().PointUp(true);
        var box = Object.Require<Box>();
        box.Pivot = new(.5f, 1);
        box.Position = new(box.Position.X, TopOf(place) - place.Require<Box>().Area.Height);

        static float TopOf(SceneObject one) => one.MiddleOnScreen().Y + one.Require<Box>().Area.Height / 2;
    }

    /// <summary>Places a balloon that belongs to a whole screen so that its tip touches the top of an object.</summary>
    internal static void PutAbove(Box balloon, SceneObject target)
    {
        balloon.AnchorMin = Vector2.Zero;
        balloon.AnchorMax = Vector2.Zero;
        balloon.Pivot = new(.5f, 0);
        balloon.Position = target.MiddleOnScreen() + new Vector2(0, target.Require<Box>().Area.Height / 2);
    }

    public void Release() => Object.Active = false;
}
