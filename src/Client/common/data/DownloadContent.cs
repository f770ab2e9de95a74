namespace Foothold.Client;

/// <summary>One table from the server's list, and whether it has to be downloaded.</summary>
public sealed class DownloadContent
{
    public const string CRYPT_TAG = "~^,&~";

    public string originalName = "";
    public string tag = "";
    public string webFilePath = "";
    public string comment = "";
    public string fileName = "";
    public int version;
    public int fileSize;
    public bool download;

    public DownloadContent() { }

    public DownloadContent(Json entry)
    {
        originalName = entry["cate"].Text;
        version = entry["version"].Int;
        tag = entry["tag"].Text;
        webFilePath = entry["url"].Text;
        fileSize = entry["file_size"].Int;
        comment = entry["comnt"].Text;
        fileName = MakeLocalFileName(originalName, version);
    }

    /// <summary>Returns the name of a table's file. It shouldn't reveal which table the file contains.</summary>
    public static string MakeLocalFileName(string fileName, int version) => Cipher.Sha1($"{version}{CRYPT_TAG}{fileName}");
}
