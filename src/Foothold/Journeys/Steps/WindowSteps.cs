using Foothold.Client;

namespace Foothold.Journeys;

/// <summary>Steps for windows that stay open while something happens, and for players who click too often.</summary>
static class WindowSteps
{
    public static void Add(Vocabulary words)
    {
        var events = new List<Action<Play>>();
        // Adds steps to what happens while windows are left open: "skip 300 then neighbour asks"
        words.Steps["meanwhile"] = line =>
        {
            var steps = new List<Action<Play>>();
            do steps.Add(words.Steps.Read(line));
            while (line.Take("then"));
            return _ => events.AddRange(steps);
        };
        // Opens a window by tapping these one after another, and leaves it open while all that happens. Afterwards, it must show
        // the same as when it is opened again, except for the parts with these names
        words.Steps["leave open"] = line =>
        {
            var way = ReadWay(line);
            var exceptions = new List<string>();
            if (line.Take("except"))
                do exceptions.Add(line.Text("The part of the window"));
                while (!line.AtEnd);
            return play => OpenWindows.Check(play, way, exceptions, events);
        };
        // Opens a window in the same way, and clicks each of its buttons too often: nothing may be paid twice
        words.Steps["click too often"] = line =>
        {
            var way = ReadWay(line);
            return play => new Impatience(play, way).Check();
        };
        // Hides all windows for this long, as visits and profiles do
        words.Steps["windows away"] = line =>
        {
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play =>
            {
                var windows = UI_Manager.inst!.popup.Children.Where(window => window.Active).ToArray();
                foreach (var window in windows)
                    window.Active = false;
                play.Frame();
                play.Skip(time);
                play.Frame();
                foreach (var window in windows)
                    window.Active = true;
            };
        };

        List<Target> ReadWay(Words line)
        {
            var way = new List<Target>();
            do way.Add(words.ReadTarget(line));
            while (!line.AtEnd && !line.IsNext("except"));
            return way;
        }
    }
}
