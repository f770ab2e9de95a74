namespace Foothold.Client;

/// <summary>
/// A window says once what of the player it shows, and is drawn again whenever that is different:
/// <code>this.Shows(Renew, "parts", "tech_unit");</code>
/// Many answers in one frame are one drawing, and a hidden window is drawn when it comes back.
/// </summary>
static class Shown
{
    extension(Component window)
    {
        public void Shows(Action draw, params string[] sections) => window.Object.Add<Follower>(one => one.Begin(draw, sections));
    }

    sealed class Follower : Component
    {
        Action draw = static () => { };
        string[] sections = [];
        bool isOld;

        public void Begin(Action draw, string[] sections)
        {
            this.draw = draw;
            this.sections = sections;
            UserData.Merged += Hear;
        }

        void Hear(IReadOnlySet<string> changes) => isOld |= changes.Overlaps(sections);

        protected override void OnFrame()
        {
            if (!isOld)
                return;
            isOld = false;
            draw();
        }

        protected override void OnDestroyed() => UserData.Merged -= Hear;
    }
}
