namespace Foothold.Client;

/// <summary>One table of the server's list, and whether it must be fetched.</summary>
public sealed class DownloadContent
{
    public const string CRYPT_TAG = "~^,&~";

    public string originalName = "", tag = "", webFilePath = "", comment = "", fileName = "";
    public int version, fileSize;
    public bool download;

    public DownloadContent() { }

    public DownloadContent(Json entry)
    {
        (originalName, version, tag) = (entry["cate"].Text, entry["version"].Int, entry["tag"].Text);
        (webFilePath, fileSize, comment) = (entry["url"].Text, entry["file_size"].Int, entry["comnt"].Text);
        fileName = MakeLocalFileName(originalName, version);
    }

    /// <summary>Nobody should see from outside which table a file holds.</summary>
    public static string MakeLocalFileName(string fileName, int version) => Cipher.Sha1($"{version}{CRYPT_TAG}{fileName}");
}
