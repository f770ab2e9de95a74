using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What the server says to people, each in his own language.</summary>
public sealed class Phrases(TableShelf shelf)
{
    const string Usual = "en";
    readonly Json texts = shelf.Share("SpecLanguage");

    public string Say(string language, string key, params object[] values)
    {
        var text = texts[key][texts[key].Has(language) ? language : Usual].Text;
        return values.Length == 0 ? text : string.Format(CultureInfo.InvariantCulture, text, values);
    }

    public string Say(Player reader, string key, params object[] values) => Say(reader.Tree["language"].Text, key, values);

    /// <summary>How many there are of a group that is counted from 1.</summary>
    public int Count(string group)
    {
        var count = 0;
        while (texts.Has(string.Create(CultureInfo.InvariantCulture, $"{group}_{count + 1}")))
            count++;
        return count;
    }
}
