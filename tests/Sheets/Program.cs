using Foothold.Sheets;

// sheets FOLDER [PART OF A NAME] [CONTENT]: every sample screen as pictures, in three sizes and three languages, and one in all writings
var folder = args.Length > 0 ? args[0] : throw new ArgumentException("Name a folder for the pictures.");
var wanted = args.Length > 1 ? args[1] : "";
var content = args.Length > 2 ? args[2] : null;
foreach (var language in (string[])["en", "de", "ar"])
foreach (var height in (int[])[720, 1080, 1440])
foreach (var sample in Sample.All.Where(sample => sample.Path.Contains(wanted)))
{
    using var stand = new Stand(height, language, content, sample == AllParts.Template ? AllParts.Height : 1080);
    stand.Show(sample);
    stand.Save(Path.Combine(folder, language, height.ToString(), $"{sample.Name}.png"));
}
foreach (var language in Writings.Languages.Where(_ => Writings.Template.Path.Contains(wanted)))
{
    using var stand = new Stand(1080, language, content);
    stand.Show(Writings.Template);
    stand.Save(Path.Combine(folder, "writings", $"{language}.png"));
}
