using System.Globalization;
using System.Text;

namespace Foothold.Stage;

/// <summary>Small things that are remembered from run to run: whole numbers, fractions and texts by key.</summary>
public sealed class Settings
{
    public const string DeviceFile = "device.txt";

    readonly DataFolder folder;
    readonly string place;
    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    bool changed;

    public Settings(DataFolder folder)
    {
        (this.folder, place) = (folder, folder.Place("settings.txt"));
        if (File.Exists(place)) Read();
        DeviceId = FindDeviceId();
    }

    /// <summary>The same for this machine's player from the first start on.</summary>
    public string DeviceId { get; }

    public bool Has(string key) => values.ContainsKey(key);
    public int GetInt(string key, int absent = 0) => int.TryParse(values.GetValueOrDefault(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : absent;
    public float GetFloat(string key, float absent = 0) => float.TryParse(values.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : absent;
    public string GetText(string key, string absent = "") => values.GetValueOrDefault(key, absent);

    public void SetInt(string key, int value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));
    public void SetFloat(string key, float value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetText(string key, string value)
    {
        if (values.TryGetValue(key, out var known) && known == value) return;
        values[key] = value;
        changed = true;
    }

    public void Delete(string key) => changed |= values.Remove(key);

    public void Clear()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes what has changed. The game does so at the end of every frame that changed something.</summary>
    public void Flush()
    {
        if (!changed) return;
        var text = new StringBuilder();
        foreach (var (key, value) in values) text.Append(Escape(key)).Append('=').Append(Escape(value)).Append('\n');
        // The last line tells a whole file from one that was cut
        text.Append("end\n");
        folder.Write(place, text.ToString());
        changed = false;
    }

    void Read()
    {
        var lines = File.ReadAllLines(place);
        if (lines is not [.., "end"])
        {
            File.Move(place, place + ".broken", overwrite: true);
            Log.Warning($"{place} was damaged: the game starts with fresh settings");
            return;
        }
        foreach (var line in lines[..^1])
            if (line.IndexOf('=') is > 0 and var at) values[Unescape(line[..at])] = Unescape(line[(at + 1)..]);
    }

    string FindDeviceId()
    {
        var file = folder.Place(DeviceFile);
        if (File.Exists(file) && File.ReadAllText(file) is { Length: 32 } known) return known;
        var id = Guid.NewGuid().ToString("N");
        folder.Write(file, id);
        return id;
    }

    static string Escape(string text) => text.Replace("\\", "\\\\").Replace("\n", "\\n").Replace("\r", "\\r").Replace("=", "\\e");

    static string Unescape(string text)
    {
        if (!text.Contains('\\')) return text;
        var plain = new StringBuilder();
        for (var i = 0; i < text.Length; i++)
            plain.Append(text[i] != '\\' || i + 1 == text.Length ? text[i] : text[++i] switch { 'n' => '\n', 'r' => '\r', 'e' => '=', var other => other });
        return plain.ToString();
    }
}
