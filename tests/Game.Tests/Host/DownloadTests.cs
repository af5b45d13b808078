/*
 * Runs the update of downloaded assets against a small local web server. Offer fills the server
 * with bundles and a list of their hashes, Update lets ResUpdateMgr compare and download, and the
 * names of its events are collected in the order they come. ResMgr must then be initialized again
 * before a test loads an asset and sees whether the downloaded or the built-in one wins. Each test
 * starts with an empty data folder from GameTest.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public class DownloadTests : GameTest
{
    readonly Dictionary<string, byte[]> served = [];
    readonly List<string> events = [];
    readonly WebPeer server;
    readonly string address;
    /// <summary>
    /// Stands in the first line of the list and is compared with the program's own date. Set it
    /// before Offer, which writes it there.
    /// </summary>
    string made = "20990101000000";
    /// <summary>
    /// How many requests for files are still to be refused. Requests for the list itself do not
    /// count.
    /// </summary>
    int failures;

    public DownloadTests()
    {
        server = new(Serve);
        address = server.Address + "/files";
        ResUpdateMgr.Event_DownloadVersionError += _ => events.Add("list error");
        ResUpdateMgr.Event_CompareVersionFinished += size => events.Add($"compare {size > 0}");
        ResUpdateMgr.Event_DownloadAssetBundleError += () => events.Add("file error");
        ResUpdateMgr.Event_UpdateAssetBundleFinished += changed => events.Add($"finished {changed}");
    }

    IEnumerable<string?> Asked => server.Asked.Select(Path.GetFileName);

    static string Folder => Path.Combine(Platform.DataFolder, "AssetBundle");

    /// <summary>
    /// The server stops before the base class resets the static state of the game.
    /// </summary>
    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    byte[]? Serve(string path)
    {
        string name = path["/files/Desktop/AssetBundle/".Length..];
        // The name is tested first, so asking for the list never uses up a failure. With 3
        // failures, the first three file requests get null and the fourth is served.
        return name != "versionInfo.txt" && failures-- > 0 ? null : served.GetValueOrDefault(name);
    }

    /// <summary>An archive with one text asset a pair.</summary>
    static byte[] Bundle(params (string name, string text)[] assets)
    {
        string manifest = string.Join(',', assets.Select(a => $$"""{"name":"{{a.name}}","kind":"Text","files":["{{a.name}}.txt"]}"""));
        return Zip(
        [
            .. assets.Select(a => (a.name + ".txt", Encoding.UTF8.GetBytes(a.text))),
            (AssetArchive.ManifestFile, Encoding.UTF8.GetBytes($$"""{"assets":[{{manifest}}]}"""))
        ]);
    }

    static byte[] Zip(params (string name, byte[] bytes)[] files)
    {
        using MemoryStream stream = new();
        // The archive writes its directory only when it is closed, so this block must end before
        // the bytes are taken. The stream is left open for that.
        using (ZipArchive zip = new(stream, ZipArchiveMode.Create, leaveOpen: true))
            foreach ((string name, byte[] bytes) in files)
            {
                ZipArchiveEntry entry = zip.CreateEntry(name);
                // A fixed time makes equal content give equal bytes and so equal hashes. With the
                // current time, an unchanged bundle could look new and be fetched again. The zip
                // format cannot hold dates before 1980, hence the added years.
                entry.LastWriteTime = DateTimeOffset.UnixEpoch.AddYears(40);
                using Stream content = entry.Open();
                content.Write(bytes);
            }
        return stream.ToArray();
    }

    void Offer(string index, params (string name, byte[] bytes)[] bundles)
    {
        served.Clear();
        served["assetBundleIni.txt"] = Encoding.UTF8.GetBytes(index);
        served["AssetBundle"] = Bundle(("AssetBundleManifest", "{}"));
        foreach ((string name, byte[] bytes) in bundles)
        {
            served[name] = bytes;
            // The list names both the bare bundle and its zip, but only the zip is fetched.
            served[name + ".zip"] = Zip((name, bytes));
        }
        // Written last, because it lists all that is served by then: a date, an empty line, then
        // name, MD5 and size for each file. What a test changes in served afterwards no longer
        // matches it.
        served["versionInfo.txt"] = Encoding.UTF8.GetBytes(
            $"{made}\r\n\r\n" + string.Join("\r\n", served.Select(f => $"{f.Key}|{Convert.ToHexStringLower(MD5.HashData(f.Value))}|{f.Value.Length}")));
    }

    string[] Update()
    {
        events.Clear();
        server.Asked.Clear();
        ResUpdateMgr.CheckToUpdate(address);
        Until(() => events.Count > 0, "checked");
        // Only a comparison that finds something to fetch leads to a download, and then a second
        // event is awaited. In other cases the result has a single entry.
        if (events[0] == "compare True")
        {
            ResUpdateMgr.StartDownloadAssetBundles();
            Until(() => events.Count > 1, "downloaded");
        }
        return [.. events];
    }

    [Fact]
    public void A_picture_that_a_downloaded_atlas_lacks_comes_from_the_built_in_one()
    {
        // A valid atlas without pictures: it takes the place of the built-in one, so looking up a
        // sprite has to go on to the game's own.
        byte[] emptyAtlas = Zip((AssetArchive.ManifestFile, """{"assets":[{"name":"Share","kind":"Atlas","files":[]}]}"""u8.ToArray()));
        Offer("Share|Share.png|pictures", ("pictures", emptyAtlas));
        Assert.Equal(["compare True", "finished True"], Update());
        ResMgr.ReInitialize();
        Assert.Empty(Assets.SpritesOf("Share"));
        Assert.NotNull(CanvasSpriteAtlasMgr.LoadSprite("button_green", "Share"));
    }

    [Fact]
    public void Loaders_end_in_a_later_frame_and_tell_their_callers()
    {
        string file = Path.Combine(Platform.DataFolder, "words");
        File.WriteAllBytes(file, Bundle(("greeting", "hello")));
        AssetBundleLoader bundle = new("words", file);
        ResourcesLoader builtIn = new("cmd_config", "", typeof(TextAsset));
        EngineObject? told = null;
        builtIn.AddCallback(asset => told = asset);
        bundle.DoLoad();
        builtIn.DoLoad();
        // Even a loader whose asset is at hand may not finish within DoLoad, so callers can count
        // on the callback coming later.
        Assert.False(bundle.IsDone || builtIn.IsDone);
        Until(() => bundle.IsDone && builtIn.IsDone, "loaded");
        Assert.Equal("hello", bundle.AssetBundle!.Load<TextAsset>("greeting")!.Text);
        Assert.IsType<TextAsset>(told);
    }

    [Fact]
    public void Downloaded_assets_replace_those_of_the_game_until_the_folder_is_gone()
    {
        Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string> { ["greeting.txt"] = "built in", ["other.txt"] = "built in" }));
        ResMgr.Initialize();
        // The second line has no separators. It must be skipped without spoiling the entry before
        // it.
        Offer("greeting|greeting.txt|texts\nbroken line\n", ("texts", Bundle(("greeting", "new"))));
        Assert.Equal(["compare True", "finished True"], Update());
        ResMgr.ReInitialize();
        Assert.Equal(("new", "built in"), (ResMgr.Load<TextAsset>("greeting")!.Text, ResMgr.Load<TextAsset>("other")!.Text));
        Assert.Equal("new", Assets.Load<TextAsset>("greeting")!.Text);

        Assert.Equal(["compare False"], Update());
        // When nothing has changed, the list alone is fetched.
        Assert.Equal(["versionInfo.txt"], Asked);

        Offer("greeting|greeting.txt|texts\n", ("texts", Bundle(("greeting", "newer"))));
        Assert.Equal(["compare True", "finished True"], Update());
        // The index is fetched again because its text differs from the first offer. The manifest
        // bundle has the same bytes as before and is left out.
        Assert.Equal(["versionInfo.txt", "assetBundleIni.txt", "texts.zip"], Asked);
        ResMgr.ReInitialize();
        Assert.Equal("newer", ResMgr.Load<TextAsset>("greeting")!.Text);

        events.Clear();
        // An empty address means no downloads: the first call removes the folder and reports a
        // change, the second finds nothing to remove. Both events come within the call itself,
        // without a frame.
        ResUpdateMgr.CheckToUpdate("");
        ResUpdateMgr.CheckToUpdate("");
        Assert.Equal(["finished True", "finished False"], events);
        ResMgr.ReInitialize();
        Assert.Equal("built in", ResMgr.Load<TextAsset>("greeting")!.Text);
    }

    [Fact]
    public void A_new_check_takes_the_place_of_a_running_download()
    {
        Offer("greeting|greeting.txt|texts\n", ("texts", Bundle(("greeting", "new"))));
        ResUpdateMgr.CheckToUpdate(address);
        Until(() => events.Count > 0, "checked");
        ResUpdateMgr.StartDownloadAssetBundles();
        Assert.Equal(["compare True", "finished True"], Update());
        // Waits a little longer for the interrupted download, which may not add an event of its
        // own.
        Loop.StepUntil(() => false, 0.3f);
        Assert.Equal(2, events.Count);

        // Whoever is interrupted after the last file finds nothing more to fetch, and still what has been fetched.
        ResMgr.CloseDownloads();
        Assert.Equal(["compare False"], Update());
        Assert.Equal("new", ResMgr.Load<TextAsset>("greeting")!.Text);
    }

    /// <summary>
    /// The second case changes one letter inside a bundle that can still be opened, so only its
    /// hash gives it away. In the third the download is whole but older than the program, whose own
    /// assets then win.
    /// </summary>
    [Theory]
    [InlineData("20990101000000", false, "new")]
    [InlineData("20990101000000", true, "built in")]
    [InlineData("20200101000000", false, "built in")]
    public void Only_whole_downloads_that_are_newer_than_the_program_are_used_at_its_start(string made, bool damaged, string greeting)
    {
        Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string> { ["greeting.txt"] = "built in" }));
        this.made = made;
        Offer("greeting|greeting.txt|texts\n", ("texts", Bundle(("greeting", "new"))));
        Update();
        // The archive still opens.
        if (damaged) File.WriteAllBytes(Path.Combine(Folder, "texts"), Bundle(("greeting", "n?w")));
        ResMgr.Initialize();
        Assert.Equal(greeting, ResMgr.Load<TextAsset>("greeting")!.Text);
    }

    /// <summary>
    /// The three retries are shared by all files, not granted to each. The third refusal can still
    /// be made good; the fourth ends the update.
    /// </summary>
    [Theory]
    [InlineData(3, "finished True")]
    [InlineData(4, "file error")]
    public void Files_that_fail_get_three_more_downloads_in_all(int failures, string end)
    {
        Offer("", ("one", Bundle(("a", "1"))));
        this.failures = failures;
        Assert.Equal(end, Update()[1]);
        // What has arrived stays: another try fetches the rest.
        Assert.NotEqual("file error", Update()[^1]);
    }

    /// <summary>
    /// A list is turned down before any comparison is reported. The last case has complete entries,
    /// but their names lead out of the download folder.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("header\nname without size")]
    [InlineData("header\nchanged|00|5")]
    [InlineData("header\n../../stolen|00|5\n../../stolen.zip|00|5")]
    public void List_that_makes_no_sense_is_reported(string list)
    {
        served["versionInfo.txt"] = Encoding.UTF8.GetBytes(list);
        Assert.Equal(["list error"], Update());
    }

    [Fact]
    public void Archive_cannot_write_outside_its_folder()
    {
        Offer("", ("one", Bundle(("a", "1"))));
        served["one.zip"] = Zip(("../escaped", [1]));
        Assert.Equal("file error", Update()[1]);
        // The entry "../escaped" would land here, one level above the AssetBundle folder.
        Assert.False(File.Exists(Path.Combine(Platform.DataFolder, "escaped")));
    }

    [Fact]
    public void Damaged_bundle_leaves_the_built_in_asset()
    {
        Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string> { ["greeting.txt"] = "built in" }));
        Directory.CreateDirectory(Folder);
        // Puts files in place by hand, as if downloaded earlier. "texts" is no archive, so the
        // error is logged and the built-in greeting is used. "evil" points outside the folder and
        // has no built-in counterpart, so it must load as null.
        File.WriteAllText(Path.Combine(Folder, "assetBundleIni.txt"), "greeting|greeting.txt|texts\nevil|evil.txt|../../other\n");
        File.WriteAllText(Path.Combine(Folder, "texts"), "no archive");
        ResMgr.Initialize();
        Assert.Equal("built in", ResMgr.Load<TextAsset>("greeting")!.Text);
        Assert.Contains(Console, line => line.Contains("加载AssetBundle:texts出错"));
        Assert.Null(ResMgr.Load<TextAsset>("evil"));
    }
}
