using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What the server says to people, each in their own language.</summary>
public sealed class Phrases(TableShelf shelf)
{
    const string DefaultLanguage = "en";
    readonly Json texts = shelf.Share("SpecLanguage");

    public string Text(string language, string key, params object[] values)
    {
        var text = texts[key][texts[key].Has(language) ? language : DefaultLanguage].Text;
        return values.Length == 0 ? text : string.Format(CultureInfo.InvariantCulture, text, values);
    }

    public string Text(Player reader, string key, params object[] values) => Text(reader.Tree["language"].Text, key, values);

    /// <summary>How many sentences a numbered group has.</summary>
    public int Count(string group)
    {
        var count = 0;
        while (texts.Has(string.Create(CultureInfo.InvariantCulture, $"{group}_{count + 1}")))
            count++;
        return count;
    }
}
