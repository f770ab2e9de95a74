using System.Globalization;
using System.IO.Compression;
using System.Text;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Tables;

/// <summary>
/// The tables as the game and its server read them: enciphered, one file each, "SpecUnit_v12". All of them together are in
/// tables.zip, from which a fresh game fills its folder.
/// </summary>
public sealed class TableMaker(Desk desk) : IMaker, IReferring, IChecked
{
    public const string Archive = "tables.zip";

    public string Folder => "tables";

    public IEnumerable<Work> Works() => [new("tables", desk.Key, Make)];

    Product Make()
    {
        var book = desk.Clean();
        var versions = new Versions(Path.Combine(desk.Tables, "versions.tsv"));
        var passphrase = desk.Link.DataPassphrase;
        var product = new Product();
        using var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, tree) in book.Finished.OrderBy(table => table.Key, StringComparer.Ordinal))
            {
                var reader = name == Workbook.Language ? Reader.Game : book.Table(name).For;
                if (reader == Reader.BuiltIn)
                    continue;
                var text = tree.ToString();
                var file = $"{name}_v{versions.Of(name, text).ToString(CultureInfo.InvariantCulture)}";
                var bytes = Encoding.UTF8.GetBytes(Cipher.Encrypt(text, passphrase));
                product.Files.Add((file, bytes));
                if (reader == Reader.Server)
                    continue;
                var entry = zip.CreateEntry(file);
                // The same tables give the same archive
                entry.LastWriteTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var to = entry.Open();
                to.Write(bytes);
            }
        versions.Save();
        product.Files.Add((Archive, archive.ToArray()));
        foreach (var (icon, _, pictures) in Icons().DistinctBy(known => known.Icon))
            product.Add("icons.tsv", [icon, .. pictures]);
        return product;
    }

    public IEnumerable<string> Faults() => Law.Check(desk.Book);

    public IEnumerable<string> Wishes() => Law.Wishes(desk.Book);

    public IEnumerable<Reference> References() =>
        from icon in Icons()
        from picture in icon.Pictures.Distinct()
        select new Reference(icon.Row.Path, icon.Row.Line, "icons|sprites", picture);

    /// <summary>Which picture belongs to an icon of a table, for the first and the second nation.</summary>
    IEnumerable<(string Icon, Row Row, string[] Pictures)> Icons() =>
        from table in desk.Book.Tables
        where table.Column("art")?.Kind == "icon"
        let column = table.Column("Icon") ?? table.Column("icon_name")
        where column is not null
        from row in table.Rows
        let art = Value.Text(row.Get("art"))
        where art.Length > 0
        let nation = table.Column("nation") is null ? "" : Value.Text(row.Get("nation"))
        select (
            Value.Text(row.Get(column.Name)),
            row,
            (string[])[art.Replace("*", nation == "G" ? "g" : "u"), art.Replace("*", nation == "U" ? "u" : "g")]
        );
}
