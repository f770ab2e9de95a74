using SkiaSharp;

namespace Foothold.Client;

/// <summary>The marks on the ground under the selection: where it would stand, where it can be moved, and its range.</summary>
public static partial class SelectBottom
{
    sealed class FieldState
    {
        public SceneObject? bottomArrow;
        public SceneObject? rectObj;
        public SceneObject? prevGameObj;
        public SceneObject? rangeObj;
    }

    /// <summary>The distance from the middle of a corner cell to its arrow.</summary>
    const float OffCorner = 0.8f;

    /// <summary>How far from the middle of an arrow a press still counts as one on it.</summary>
    const float ArrowReach = 0.7f;
    static readonly Vector3 animScaleStart = new(0.3f, 1, 0.3f);

    public static readonly Template Rect = new(
        "SelectionRect",
        root =>
            root.Add<GroundMark>(mark =>
            {
                mark.Tier = Tier.Top;
                mark.Order = -2;
            })
    );
    public static readonly Template Arrows = new(
        "BuildingArrow",
        root =>
        {
            foreach (
                var (name, turn) in ((string, float)[])[("UpperLeft", -45), ("UpperRight", 45), ("LowerRight", 135), ("LowerLeft", 225)]
            )
                new SceneObject(name, root) { LocalAngles = new(0, turn, 0) }.Add<GroundMark>(mark =>
                {
                    mark.Shape = Arrow();
                    mark.Fill = SKColors.White.Fade(.95f);
                    mark.Line = Theme.Ink.Fade(.7f);
                    mark.Width = .06f;
                    mark.Tier = Tier.Standing;
                });
        }
    );
    public static readonly Template Range = new(
        "SelectionRange",
        root =>
        {
            Ring(root, "RangeMax", SKColors.White);
            Ring(root, "RangeMin", Theme.BadOnDark);
        }
    );

    public static ref SceneObject? bottomArrow => ref Site.Now.Of<FieldState>().bottomArrow;
    public static ref SceneObject? rectObj => ref Site.Now.Of<FieldState>().rectObj;
    public static ref SceneObject? prevGameObj => ref Site.Now.Of<FieldState>().prevGameObj;
    public static ref SceneObject? rangeObj => ref Site.Now.Of<FieldState>().rangeObj;

    static void Ring(SceneObject root, string name, SKColor colour) =>
        new SceneObject(name, root).Add<GroundMark>(mark =>
        {
            mark.Fill = colour.Fade(.1f);
            mark.Line = colour.Fade(.85f);
            mark.Width = .09f;
            mark.Order = 1;
        });

    static SKPath Arrow() =>
        Shapes.Build(path =>
        {
            path.MoveTo(-.55f, 0);
            path.LineTo(0, .5f);
            path.LineTo(.55f, 0);
            path.LineTo(.2f, 0);
            path.LineTo(.2f, -.3f);
            path.LineTo(-.2f, -.3f);
            path.LineTo(-.2f, 0);
            path.Close();
        });

    public static void ModifyRect(SceneObject gameObj, Vector3 paramSize, Vector3 offset)
    {
        if (!rectObj.Exists())
            rectObj = Rect.Make();
        var mark = rectObj.Require<GroundMark>();
        mark.Shape = GroundMark.Box(paramSize.X, paramSize.Z);
        if (gameObj == prevGameObj && rectObj.Parent == gameObj)
            return;
        rectObj.Active = true;
        rectObj.SetParent(gameObj);
        rectObj.Position = offset;
        var tweens = rectObj.World.Tweens;
        tweens.Stop(rectObj);
        rectObj.LocalScale = new(1.05f);
        tweens.Scale(rectObj).To(new(0.95f), 0.5, Ease.InOutQuad).Repeat(Loop.YoYo);
        prevGameObj = gameObj;
    }

    public static void SetRectColor(SKColor color)
    {
        if (rectObj.OrNull()?.Get<GroundMark>() is { } mark)
        {
            mark.Fill = color.Fade(.35f);
            mark.Line = color;
            mark.Width = .16f;
        }
    }

    public static void UnsetRect()
    {
        prevGameObj = null;
        if (!rectObj.Exists())
            return;
        rectObj.World.Tweens.Stop(rectObj);
        rectObj.SetParent(null);
        rectObj.Active = false;
    }

    public static void ShowGridArrow(SceneObject parent, Vector2 boundMin, Vector2 boundMax)
    {
        if (!bottomArrow.Exists())
            bottomArrow = Arrows.Make();
        bottomArrow.SetParent(parent, keepWorldPlace: false);
        bottomArrow.LocalPosition = new(0, 0.2f, 0);
        bottomArrow.RequireChild("UpperLeft").LocalPosition = new(boundMin.X - OffCorner, 0, boundMax.Y + OffCorner);
        bottomArrow.RequireChild("UpperRight").LocalPosition = new(boundMax.X + OffCorner, 0, boundMax.Y + OffCorner);
        bottomArrow.RequireChild("LowerLeft").LocalPosition = new(boundMin.X - OffCorner, 0, boundMin.Y - OffCorner);
        bottomArrow.RequireChild("LowerRight").LocalPosition = new(boundMax.X + OffCorner, 0, boundMin.Y - OffCorner);
    }

    /// <summary>Returns the building whose arrow lies at a point on the ground.</summary>
    internal static SceneObject? PointedOutAt(Vector3? ground) =>
        ground is { } point
        && bottomArrow.OrNull() is { } arrows
        && arrows.Children.Any(arrow => Vector3.Distance(arrow.Position with { Y = 0 }, point with { Y = 0 }) < ArrowReach)
            ? arrows.Parent
            : null;

    public static void HideGridArrow()
    {
        VillageCamera.instance.OrNull()?.SetNormalMode();
        bottomArrow.OrNull()?.Destroy();
        bottomArrow = null;
    }

    public static void ShowRangeCircle(SceneObject parent, float max, float min, bool doToggle)
    {
        if (doToggle && rangeObj.Exists() && rangeObj.Active && rangeObj.Parent == parent)
        {
            rangeObj.Active = false;
            return;
        }
        if (!rangeObj.Exists())
            rangeObj = Range.Make();
        var far = rangeObj.RequireChild("RangeMax");
        var near = rangeObj.RequireChild("RangeMin");
        far.Require<GroundMark>().Shape = GroundMark.Circle(max);
        near.Active = min > 0;
        near.Require<GroundMark>().Shape = GroundMark.Circle(min);
        rangeObj.Active = true;
        rangeObj.SetParent(parent, keepWorldPlace: false);
        rangeObj.LocalPosition = (parent.Get<BoxCollider>()?.Centre ?? Vector3.Zero) with { Y = 0 };
        rangeObj.World.Tweens.Stop(rangeObj);
        rangeObj.LocalScale = animScaleStart;
        rangeObj.World.Tweens.Scale(rangeObj).To(Vector3.One, 0.3, Ease.OutBack);
    }

    public static void HideRangeCircle()
    {
        if (rangeObj.Exists())
            rangeObj.Active = false;
    }

    /// <summary>Hides the range if it is that of this building.</summary>
    public static void HideRangeCircle(SceneObject parent)
    {
        if (rangeObj.OrNull()?.Parent == parent)
            HideRangeCircle();
    }
}
