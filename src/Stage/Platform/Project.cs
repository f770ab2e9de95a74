namespace Foothold.Stage;

/// <summary>The project in which this program was built.</summary>
public static class Project
{
    /// <summary>Finds a folder of the project; null if the program isn't in one.</summary>
    public static string? Find(params string[] path)
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            var folder = Path.Combine([at.FullName, .. path]);
            if (Directory.Exists(folder))
                return folder;
        }
        return null;
    }
}
