using System.Text;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Tables;

/// <summary>What the game reads before it has its tables: the first texts, words banned from names, and built-in trees.</summary>
public sealed class TextMaker(TableCalculator desk) : IMaker
{
    public string Folder => "texts";

    public IEnumerable<Work> Works() => [new("texts", desk.Key, Make)];

    Product Make()
    {
        var book = desk.Clean();
        var product = new Product { Files = { ("first.tsv", Encoding.UTF8.GetBytes(book.Texts.FirstTable())) } };
        foreach (var client in book.Tables.Where(client => client.For == Reader.BuiltIn))
            product.Files.Add(($"{client.Name}.json", Encoding.UTF8.GetBytes(book.Finished[client.Name].ToString())));
        return product;
    }
}
