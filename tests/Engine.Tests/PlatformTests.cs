/*
 * Checks stored preferences and HTTP transfers against a real file and a local server. The
 * preference test imitates new processes by resetting the engine's static state over the same data
 * folder. The transfer test steps the loop until replies arrive, while Serve answers one
 * connection after another in the background and records each request in a shared list.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class PlatformTests : Headless
{
    [Fact]
    public void Preferences_survive_the_process_and_damage()
    {
        string folder = Platform.DataFolder, file = Path.Combine(folder, "preferences.json");
        Preferences.SetString("text", "多行\n\"quoted\"");
        Preferences.SetInt("number", -5);
        Preferences.Save();
        Preferences.SetInt("unsaved", 1);
        Restart();
        Assert.Equal(("多行\n\"quoted\"", -5, false), (Preferences.GetString("text"), Preferences.GetInt("number"), Preferences.Has("unsaved")));
        // Setting a key with another type replaces the old value, so reading it as a string falls
        // back to the default.
        Preferences.SetInt("text", 7);
        Assert.Equal(("none", 7), (Preferences.GetString("text", "none"), Preferences.GetInt("text")));
        File.WriteAllText(file, "{\"a\":\"b\",");
        Restart();
        Assert.False(Preferences.Has("number"));
        Preferences.SetInt("new", 1);
        Preferences.Save();
        Restart();
        // Damaged content is set aside under another name, so that saving anew does not destroy
        // it.
        Assert.Equal((1, "{\"a\":\"b\","), (Preferences.GetInt("new"), File.ReadAllText(file + ".damaged")));
        // Holding the file open without sharing makes it unreadable; preferences then start empty
        // and must not throw.
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Restart();
            Assert.False(Preferences.Has("new"));
        }

        void Restart()
        {
            // The reset drops everything held in memory, so the folder is set again to lead back
            // to the same file.
            StaticState.ResetAll();
            Platform.DataFolder = folder;
        }
    }

    [Fact]
    public void Transfers_answer_once_on_the_main_thread_whatever_happens()
    {
        using TcpListener server = new(IPAddress.Loopback, 0);
        server.Start();
        string address = $"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}";
        Task serving = Serve(server, "HTTP/1.1 200 OK\r\nContent-Length: 2\r\nConnection: close\r\n\r\nhi",
            "HTTP/1.1 204 No Content\r\nConnection: close\r\n\r\n");
        List<HttpReply> replies = [];
        Http.Post(address + "/a", [1, 2], Take,
            new Dictionary<string, string> { ["Authorization"] = "Bearer t", ["Content-Type"] = "application/json;charset=utf-8" });
        Assert.True(Loop.StepUntil(() => replies.Count == 1));
        Http.Get(address + "/b?x=1", Take);
        Assert.True(Loop.StepUntil(() => replies.Count == 2));
        // Neither a refused connection nor a malformed address may throw or stay silent: both
        // answer with status 0.
        Http.Get("http://127.0.0.1:1", Take);
        Http.Get("no address", Take);
        Assert.True(Loop.StepUntil(() => replies.Count == 4));
        // The server must be done before requests is read, because it fills the list off the main
        // thread.
        Loop.Finish(serving);
        Assert.Equal([true, false, false, false], replies.Select(r => r.Success));
        Assert.Equal([200, 204, 0, 0], replies.Select(r => r.Status));
        Assert.Equal("hi", replies[0].Text);
        string post = requests[0];
        Assert.StartsWith("POST /a ", post);
        Assert.Contains("Authorization: Bearer t\r\n", post);
        Assert.Contains("Content-Type: application/json;charset=utf-8\r\n", post);
        Assert.EndsWith("\r\n\r\n\u0001\u0002", post);

        void Take(HttpReply reply)
        {
            Assert.True(Loop.OnMainThread);
            replies.Add(reply);
        }
    }

    readonly List<string> requests = [];

    async Task Serve(TcpListener server, params string[] answers)
    {
        foreach (string answer in answers)
        {
            using TcpClient client = await server.AcceptTcpClientAsync().ConfigureAwait(false);
            NetworkStream stream = client.GetStream();
            var buffer = new byte[4096];
            string request = "";
            // A GET ends with its blank line; the POST is read on until byte 2, the last of its
            // body. Latin-1 maps each byte to one character, so the body survives as text.
            while (!request.Contains("\r\n\r\n") || request.StartsWith("POST") && !request.EndsWith('\u0002'))
                request += Encoding.Latin1.GetString(buffer, 0, await stream.ReadAsync(buffer).ConfigureAwait(false));
            requests.Add(request);
            await stream.WriteAsync(Encoding.Latin1.GetBytes(answer)).ConfigureAwait(false);
        }
    }
}
