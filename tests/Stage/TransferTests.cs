using System.Net;
using System.Net.Sockets;
using System.Text;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Requests to a server whose answers are written by each test.</summary>
public sealed class TransferTests : IDisposable
{
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    readonly ManualClock clock = new(new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero));
    readonly World world;
    readonly string address;

    public TransferTests()
    {
        world = new(new Clock(clock));
        server.Start();
        address = $"http://{server.LocalEndpoint}/";
    }

    public void Dispose()
    {
        world.Dispose();
        server.Dispose();
    }

    /// <summary>Receives one request, sends the answer and returns the request. With null, it is never answered.</summary>
    async Task<string> Answer(string? answer)
    {
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var heard = new byte[65536];
        var length = await stream.ReadAsync(heard);
        if (answer is null)
            await Task.Delay(Timeout.Infinite, TestContext.Current.CancellationToken).ContinueWith(_ => { }, TaskScheduler.Default);
        else
            await stream.WriteAsync(Encoding.UTF8.GetBytes(answer));
        return Encoding.UTF8.GetString(heard, 0, length);
    }

    /// <summary>Advances the game frame by frame until the transfer is done.</summary>
    void Play(Transfer transfer, double step = 0.02)
    {
        for (var end = Environment.TickCount64 + 60_000; !transfer.IsDone && Environment.TickCount64 < end; Thread.Sleep(1))
        {
            clock.Advance(TimeSpan.FromSeconds(step));
            world.Advance(step);
        }
        Assert.True(transfer.IsDone);
    }

    [Theory]
    [InlineData("Content-Encoding: gzip\r\nContent-Length: 5\r\n\r\nplain")]
    [InlineData("Content-Length: 500\r\n\r\nplain")]
    public void A_malformed_answer_is_an_error(string answer)
    {
        _ = Answer("HTTP/1.1 200 OK\r\nConnection: close\r\n" + answer);
        var transfer = world.Transfers.Get(address, 60);
        Play(transfer, 0.0001);
        Assert.Equal((true, 0, ""), (transfer.Error is not null, transfer.Status, transfer.Text));
    }

    [Fact]
    public void An_answer_that_is_too_large_is_an_error()
    {
        _ = Answer("HTTP/1.1 200 OK\r\n\r\n" + new string(' ', Transfer.MaxBytes + 100_000));
        var transfer = world.Transfers.Get(address, 60);
        Play(transfer, 0.0001);
        Assert.Equal(("The answer is too large", 0), (transfer.Error, transfer.Body.Length));
    }

    [Fact]
    public async Task An_error_status_is_an_answer_with_body_and_headers()
    {
        var heard = Answer("HTTP/1.1 503 Busy\r\nContent-Length: 5\r\nX-Word: yes\r\n\r\nLater");
        var transfer = world.Transfers.Post(
            address + "act",
            "b=2&a=1%20"u8.ToArray(),
            "application/x-www-form-urlencoded",
            60,
            ("talvoh", "signed")
        );
        Play(transfer, 0.0001);
        Assert.Equal(
            (null, 503, "Later", "yes", 1f),
            (transfer.Error, transfer.Status, transfer.Text, transfer.Header("x-WORD"), transfer.Progress)
        );
        var request = await heard;
        Assert.Contains("talvoh: signed\r\n", request);
        Assert.EndsWith("\r\n\r\nb=2&a=1%20", request);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("no address")]
    public void An_unreachable_address_is_an_error(string nowhere)
    {
        var transfer = world.Transfers.Get(nowhere, 60);
        Play(transfer, 0.0001);
        Assert.Equal((true, 0, ""), (transfer.Error is not null, transfer.Status, transfer.Text));
    }

    [Fact]
    public void A_request_times_out_by_the_games_clock()
    {
        _ = Answer(null);
        var transfer = world.Transfers.Get(address, 5);
        var calls = 0;
        transfer.Done += _ => calls++;
        Play(transfer, 0.5);
        Assert.InRange(clock.Passed.TotalSeconds, 5, 6);
        for (var i = 0; i < 20; i++)
            world.Advance(0.02);
        Assert.Equal(("The answer took too long", 1), (transfer.Error, calls));
    }

    [Fact]
    public void Waiting_blocks_until_the_answer_is_there()
    {
        _ = Answer("HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nhere");
        var transfer = world.Transfers.Get(address, 20);
        world.Transfers.WaitFor(transfer);
        Assert.Equal("here", transfer.Text);
    }
}
