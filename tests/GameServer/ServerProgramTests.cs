using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Foothold.GameServer;
using Xunit;

namespace Foothold.Tests;

public sealed class ServerProgramTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-");

    [Fact]
    public void A_wrong_folder_and_a_busy_port_are_explained_in_one_line()
    {
        Assert.Equal($"gameserver: There is no content in {folder.FullName}.", Start(folder.FullName));
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        var port = ((IPEndPoint)other.LocalEndpoint).Port;
        Assert.Contains($":{port}: address already in use", Start(TestServer.Content, port), StringComparison.Ordinal);
    }

    /// <summary>Each user can only watch a certain number of files, and an editor may need all of them.</summary>
    [Fact]
    public void A_server_watches_no_files()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux shows what a process has open.");
        using var server = new TestServer();
        Assert.DoesNotContain(
            "anon_inode:inotify",
            Directory.EnumerateFiles("/proc/self/fd").Select(file => new FileInfo(file).LinkTarget)
        );
    }

    string Start(string content, int port = 0)
    {
        using var server = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(LocalServer).Assembly.Location, content, folder.FullName, $"{port}"])
            {
                RedirectStandardError = true,
            }
        )!;
        var said = server.StandardError.ReadToEnd().Trim();
        server.WaitForExit();
        Assert.Equal(2, server.ExitCode);
        Assert.DoesNotContain('\n', said);
        return said;
    }

    public void Dispose() => folder.Delete(recursive: true);
}
