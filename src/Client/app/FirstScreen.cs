using SkiaSharp;

namespace Foothold.Client;

/// <summary>What stands in for the game's first screen: the title, and a helmet that goes where the player taps.</summary>
static class FirstScreen
{
    public static void Build()
    {
        var canvas = new SceneObject("FirstScreen").Add<Canvas>().Object;
        Put<Meadow>(canvas, "Meadow").Fill();
        Put<TitlePicture>(canvas, "Title").Hang(0.5f, 1, 1200, 460, y: -60);
        Put<Runner>(canvas, "Runner").Hang(0, 0, 180, 180, 200, 220);
    }

    static Box Put<T>(SceneObject parent, string name) where T : Component, new()
    {
        var part = new SceneObject(name, parent);
        part.Add<T>();
        return part.GetOrAdd<Box>();
    }

    sealed class Meadow : Graphic
    {
        protected override void Paint(Painter painter, SKRect place) => painter.Canvas.Fill(place, 0, Look.Down(place, Look.SkyHigh, Look.GrassHigh, Look.GrassLow));
    }

    sealed class Runner : Graphic
    {
        const float Speed = 600;
        Vector2 goal = new(960, 220);

        protected override void OnFrame()
        {
            var canvas = Object.GetInParents<Canvas>()!;
            foreach (var touch in World.Input.Touches)
                if (touch.Phase == TouchPhase.Began) goal = touch.Position / canvas.Scale;
            var box = Object.Need<Box>();
            var way = goal - box.Size / 2 - box.Position;
            box.Position += way.Length() <= Speed * Clock.FrameTime ? way : Vector2.Normalize(way) * Speed * Clock.FrameTime;
        }

        protected override void Paint(Painter painter, SKRect place) => Icon.Draw(painter.Canvas, "helmet", place.MidX, place.MidY, place.Width * 0.8f);
    }
}
