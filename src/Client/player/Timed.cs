namespace Foothold.Client;

/// <summary>
/// Keeps windows and labels up to date with the server's clock:
/// <code>
/// this.ShowsTime(Draw);
/// label.ShowAge(report["reg_date"].Double);
/// </code>
/// They are drawn at once, when a second has passed, and when they come back. While they are hidden, nothing runs.
/// </summary>
static class Timed
{
    extension(Component window)
    {
        /// <summary>
        /// Keeps drawing whatever depends on the time. Everything else should stay as it is: the player may be scrolling or pressing
        /// a button.
        /// </summary>
        public void ShowsTime(Action draw) => window.Object.Add<Ticker>(ticker => ticker.Draw = draw);

        /// <summary>
        /// Calls an action once the server's clock has reached a time, such as the end of a season. A hidden window gets the call when
        /// it comes back. Only one call can be pending; a new one replaces it.
        /// </summary>
        public void CallAt(double time, Action action) => window.Object.GetOrAdd<Alarm>().Set(time, action);
    }

    extension(Label label)
    {
        /// <summary>Shows a text that depends on the time.</summary>
        public void ShowTime(Func<string> words)
        {
            var ticker = label.Object.GetOrAdd<Ticker>();
            ticker.Draw = () => label.Text = words();
            ticker.Tick();
        }

        /// <summary>Shows how long ago something happened: "10s ago".</summary>
        public void ShowAge(double time) => label.ShowTime(() => TFUtil.Ago(Math.Max(1, UserData.ServerTime() - time)));

        /// <summary>Shows how long it takes until something happens: "3h 20m".</summary>
        /// <param name="sentence">The key of a text for the time, such as "Again in {0}".</param>
        public void ShowTimeLeft(double end, string? sentence = null) =>
            label.ShowTime(() =>
            {
                var left = TFUtil.ShownTime(Math.Max(0, end - UserData.ServerTime()));
                return sentence is null ? left : Lang.Get(sentence, left);
            });
    }

    sealed class Ticker : Component
    {
        double shownSecond;

        public Action Draw { get; set; } = static () => { };

        static double Second => Math.Floor(UserData.ServerTime());

        public void Tick()
        {
            shownSecond = Second;
            Draw();
        }

        protected override void OnEnabled() => Tick();

        protected override void OnFrame()
        {
            if (Second != shownSecond)
                Tick();
        }
    }

    sealed class Alarm : Component
    {
        double time;
        Action action = static () => { };

        public void Set(double time, Action action)
        {
            this.time = time;
            this.action = action;
        }

        protected override void OnFrame()
        {
            if (UserData.ServerTime() < time)
                return;
            time = double.PositiveInfinity;
            action();
        }
    }
}
