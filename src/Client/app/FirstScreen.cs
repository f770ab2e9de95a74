namespace Foothold.Client;

/// <summary>What stands in for the game's first screen: the title, and a helmet that goes where the player taps.</summary>
static class FirstScreen
{
    public static void Build()
    {
        var screen = new SceneObject("FirstScreen").Add<Canvas>().Object;
        screen.Tint(Look.GrassLow);
        Title.Put(screen).Fill(top: 60);
        screen.Picture("helmet", 144).Hang(0, 0, 144, 144, 200, 220).Object.Add<Runner>();
    }

    sealed class Runner : Component
    {
        const float Speed = 600;
        Vector2 goal = new(960, 220);

        protected override void OnFrame()
        {
            var (scale, box) = (World.Interface.Scale, Object.Need<Box>());
            foreach (var touch in World.Input.Touches)
                if (touch.Phase == TouchPhase.Began) goal = touch.Position / scale;
            var (way, step) = (goal - box.Size / 2 - box.Position, Speed * Clock.FrameTime);
            if (way != Vector2.Zero) box.Position += way.Length() <= step ? way : Vector2.Normalize(way) * step;
        }
    }
}
