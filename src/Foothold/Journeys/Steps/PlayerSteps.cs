using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Steps for touching the screen, pressing keys and waiting, which would suit any game.</summary>
static class PlayerSteps
{
    /// <summary>How many seconds a new window's moving parts need to come to rest.</summary>
    const double SettleTime = 0.7;

    public static void Add(Vocabulary words)
    {
        words.Steps["until"] = line =>
        {
            var condition = words.ReadCondition(line);
            line.Need("within");
            var seconds = line.Number("The time");
            return play => play.Until(condition, seconds);
        };
        words.Steps["expect"] = line =>
        {
            var condition = words.ReadCondition(line);
            return play => play.Until(condition, 0);
        };
        words.Steps["wait"] = line =>
        {
            var seconds = line.Number("The time");
            return play => play.Wait(seconds);
        };
        words.Steps["tap"] = line =>
        {
            var target = words.ReadTarget(line);
            return play => play.Hold(target);
        };
        words.Steps["double-tap"] = line =>
        {
            var target = words.ReadTarget(line);
            return play => play.DoubleTap(target);
        };
        words.Steps["hold"] = line =>
        {
            var target = words.ReadTarget(line);
            var seconds = line.Number("The time");
            return play => play.Hold(target, seconds);
        };
        words.Steps["point"] = line =>
        {
            var target = words.ReadTarget(line);
            return play => play.Point(target);
        };
        words.Steps["drag"] = line =>
        {
            var from = words.ReadTarget(line);
            line.Need("to");
            var to = words.ReadTarget(line);
            return play => play.Drag(from, to);
        };
        words.Steps["wheel"] = line =>
        {
            var notches = (float)line.Number("How far the wheel turns");
            return play => play.Wheel(notches);
        };
        // For lists that become longer with every new building or soldier
        words.Steps["scroll to"] = line =>
        {
            var target = words.ReadTarget(line);
            return play => ScreenSearch.ScrollTo(play, target);
        };
        words.Steps["key"] = line =>
        {
            var (key, with) = ReadKey(line.Text("The key"));
            var seconds = line.Take("for") ? line.Number("The time") : 0;
            return play => play.Press(key, with, seconds);
        };
        words.Steps["type"] = line =>
        {
            var text = line.Text("The text");
            return play => play.Type(text);
        };
        words.Steps["shot"] = line =>
        {
            var name = line.Text("The picture's name");
            return play => play.Shoot(name);
        };
        // A picture taken at rest, on which a player can read every word
        words.Steps["look"] = line =>
        {
            var name = line.Text("The picture's name");
            return play =>
            {
                play.Wait(SettleTime);
                play.Until(
                    new(play => Legibility.Faults(play.World).Count == 0, play => string.Join("\n  ", Legibility.Faults(play.World))),
                    SettleTime
                );
                play.Shoot(name);
            };
        };
        words.Steps["restart"] = _ => play => play.Quit();
        // In interface units, from the upper left corner, as measured on a picture
        words.Targets["screen"] = line =>
        {
            var x = (float)line.Number("The x coordinate");
            var y = (float)line.Number("The y coordinate");
            return new(
                $"screen {x} {y}",
                play =>
                {
                    var size = play.World.ScreenSize;
                    var scale = MathF.Min(size.X / Canvas.Design.X, size.Y / Canvas.Design.Y);
                    return new(new(x * scale, size.Y - y * scale));
                }
            );
        };
    }

    /// <summary>Reads a key such as "Escape", "7" or "Control+V".</summary>
    static (Key, Modifiers) ReadKey(string text)
    {
        if (text is [var digit and >= '0' and <= '9'])
            return (Key.Digit0 + (digit - '0'), Modifiers.None);
        var parts = text.Split('+');
        var with = Modifiers.None;
        foreach (var part in parts[..^1])
            with |= Enum.TryParse<Modifiers>(part, out var modifier) ? modifier : throw NoKey(part);
        return (Enum.TryParse<Key>(parts[^1], out var key) && !char.IsDigit(parts[^1][0]) ? key : throw NoKey(parts[^1]), with);
    }

    static JourneyException NoKey(string name) =>
        new(
            $"There is no key {name}. There are {string.Join(", ", Enum.GetNames<Key>().Skip(1))}, with {string.Join(", ", Enum.GetNames<Modifiers>().Skip(1).Select(key => $"{key}+"))} before them."
        );
}
