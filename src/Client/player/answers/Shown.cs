namespace Foothold.Client;

/// <summary>
/// Keeps windows up to date. A window names the sections of the player's data that it shows, and is drawn again when any of them
/// has changed:
/// <code>this.Shows(Draw, "parts", "tech_unit");</code>
/// Several answers in one frame lead to one drawing, and a hidden window is drawn when it comes back. Drawing must leave alone
/// what the player has selected, scrolled to or typed.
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
            UserData.Merged += OnMerged;
        }

        void OnMerged(IReadOnlySet<string> changes) => isOld |= changes.Overlaps(sections);

        protected override void OnFrame()
        {
            // A button that is replaced under a finger would lose its click
            if (!isOld || World.Interface.IsTouched)
                return;
            isOld = false;
            draw();
        }

        protected override void OnDestroyed() => UserData.Merged -= OnMerged;
    }
}
