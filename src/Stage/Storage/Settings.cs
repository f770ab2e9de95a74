/*
 * Keeps typed values by key in memory and mirrors them to settings.txt in the data folder. The
 * constructor reads that file once; getters and setters then work on the dictionary alone, and a
 * real change sets a flag. SaveIfChanged turns the dictionary into text and gives that text to a
 * background task, whose result CheckSaved collects on a later call. Flush saves on the calling
 * thread and is needed before the game ends, because SaveIfChanged can hold a change back for a
 * second. The dictionary has no lock, so calls belong on one thread.
 */
using System.Globalization;
using System.Text;

namespace Foothold.Stage;

/// <summary>
/// Small values remembered from run to run, in the type they were set with: an integer, a floating-point number or a text.
/// </summary>
public sealed class Settings
{
    public const string DeviceFile = "device.txt";

    /// <summary>The minimum number of milliseconds between two saves.</summary>
    const int MinSaveInterval = 1000;

    readonly DataFolder folder;
    readonly string path;
    /// <summary>
    /// Holds boxed ints, floats and strings. The sorted order gives equal settings the same file
    /// text.
    /// </summary>
    readonly SortedDictionary<string, object> values = new(StringComparer.Ordinal);
    /// <summary>
    /// The latest save: its result is null on success, otherwise the error message. It starts as a
    /// finished success, so the first check has nothing to report.
    /// </summary>
    Task<string?> saving = Task.FromResult<string?>(null);
    long nextSave;
    /// <summary>
    /// Whether values has something that was not yet handed to a save, or that a failed save left
    /// unwritten.
    /// </summary>
    bool changed;
    bool hasWarned;

    public Settings(DataFolder folder)
    {
        this.folder = folder;
        path = folder.PathTo("settings.txt");
        if (File.Exists(path))
            Read();
        DeviceId = FindDeviceId();
    }

    /// <summary>A permanent identifier for this machine's player.</summary>
    public string DeviceId { get; }

    public bool Has(string key) => values.ContainsKey(key);

    /// <summary>
    /// A value of another type counts as absent and isn't converted: after SetFloat("x", 2),
    /// GetInt("x") returns absent.
    /// </summary>
    public int GetInt(string key, int absent = 0) => values.GetValueOrDefault(key) is int value ? value : absent;

    public float GetFloat(string key, float absent = 0) => values.GetValueOrDefault(key) is float value ? value : absent;

    public string GetText(string key, string absent = "") => values.GetValueOrDefault(key) as string ?? absent;

    public void SetInt(string key, int value) => Set(key, value);

    public void SetFloat(string key, float value) => Set(key, value);

    public void SetText(string key, string value) => Set(key, value);

    void Set(string key, object value)
    {
        // Equals on boxed values compares the type too: replacing the int 1 by the float 1 is a
        // change, while setting the same value every frame causes no save.
        if (values.TryGetValue(key, out var known) && known.Equals(value))
            return;
        values[key] = value;
        changed = true;
    }

    public void Delete(string key) => changed |= values.Remove(key);

    public void Clear()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Called every frame: saves changes in the background, because disks can be slow.</summary>
    internal void SaveIfChanged()
    {
        if (!saving.IsCompleted)
            return;
        CheckSaved();
        if (!changed || Environment.TickCount64 < nextSave)
            return;
        // Cleared before the save starts, so that a value set while it runs marks a change again
        // and gets into the next save.
        changed = false;
        nextSave = Environment.TickCount64 + MinSaveInterval;
        // The text is made here, not in the task, which would otherwise read the dictionary while
        // setters alter it.
        var text = Write();
        saving = Task.Run(() => Save(text));
    }

    /// <summary>Saves everything before returning.</summary>
    public void Flush()
    {
        // Both saves would write the same temporary file, so a running one must end first.
        saving.Wait();
        CheckSaved();
        if (changed)
            saving = Task.FromResult(Save(Write()));
        // Has to precede the check, which sets the flag again if this save failed.
        changed = false;
        CheckSaved();
    }

    /// <summary>
    /// Notes a failed save, which will be tried again. The error is only logged once: a full disk stays full for a while.
    /// </summary>
    void CheckSaved()
    {
        if (saving.Result is not { } trouble)
            return;
        changed = true;
        if (hasWarned)
            return;
        hasWarned = true;
        Log.Warning($"The settings can't be saved: {trouble}");
    }

    string? Save(string text)
    {
        try
        {
            folder.Write(path, text);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }

    /// <summary>Returns the file's text with one line per setting: the letter of its type, the key and the value.</summary>
    string Write()
    {
        var text = new StringBuilder();
        foreach (var (key, value) in values)
        {
            // The value's text alone can be ambiguous: the float 2 is written as "f x=2" and
            // without its letter would come back as an integer.
            var kind = value switch
            {
                int => 'i',
                float => 'f',
                _ => 't',
            };
            text.Append(kind)
                .Append(' ')
                .Append(Escape(key))
                .Append('=')
                .Append(Escape(Convert.ToString(value, CultureInfo.InvariantCulture)!))
                .Append('\n');
        }
        // The last line distinguishes a complete file from a truncated one
        return text.Append("end\n").ToString();
    }

    void Read()
    {
        var lines = File.ReadAllLines(path);
        // An empty file fails here, while a lone "end" is a valid file without settings.
        if (lines is [.. var all, "end"] && all.All(Take))
            return;
        // Take stores entries as it goes, so the lines before the damaged one are already in the
        // dictionary.
        values.Clear();
        File.Move(path, path + ".broken", overwrite: true);
        Log.Warning($"{path} was damaged: the game starts with fresh settings");
    }

    bool Take(string line)
    {
        // The shortest valid line is "t =", an empty key with an empty text. The first equals sign
        // is the separator, because Escape leaves none in the key.
        if (line.Length < 3 || line[1] != ' ' || line.IndexOf('=') is not (> 1 and var at))
            return false;
        var key = Unescape(line[2..at]);
        var text = Unescape(line[(at + 1)..]);
        object? value = line[0] switch
        {
            'i' when int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) => number,
            'f' when float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) => number,
            't' => text,
            _ => null,
        };
        if (value is not null)
            values[key] = value;
        return value is not null;
    }

    string FindDeviceId()
    {
        var file = folder.PathTo(DeviceFile);
        // A Guid in the format N has 32 digits; a file with any other length is replaced by a new
        // identifier.
        if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: 32 } known)
            return known;
        var id = Guid.NewGuid().ToString("N");
        folder.Write(file, id);
        return id;
    }

    /// <summary>
    /// Backslashes go first, or the ones added by the other replacements would be doubled. Line
    /// breaks must go because the file is read line by line.
    /// </summary>
    static string Escape(string text) => text.Replace("\\", "\\\\").Replace("\n", "\\n").Replace("\r", "\\r").Replace("=", "\\e");

    static string Unescape(string text)
    {
        if (!text.Contains('\\'))
            return text;
        var plain = new StringBuilder();
        for (var i = 0; i < text.Length; i++)
        {
            // A single pass keeps an escaped backslash followed by an n from turning into a line
            // break. A lone backslash at the end stays as it is.
            if (text[i] != '\\' || i + 1 == text.Length)
            {
                plain.Append(text[i]);
                continue;
            }
            i++;
            plain.Append(
                text[i] switch
                {
                    'n' => '\n',
                    'r' => '\r',
                    'e' => '=',
                    var other => other,
                }
            );
        }
        return plain.ToString();
    }
}
