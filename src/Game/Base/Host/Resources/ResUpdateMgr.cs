using System.Collections;
using System.Globalization;
using System.IO.Compression;
using Ravok.Wire;

namespace Ravok.Game;

/// <summary>
/// Brings the folder of downloaded assets up to date with the resource server: hashes what is there, reads the server's list, fetches what
/// differs. Every check ends in one of the events, whatever the server sends.
/// </summary>
public sealed class ResUpdateMgr : Component
{
    public enum Phase
    {
        None = 0,
        CalculateLocalVersion = 1,
        DownloadServerVersion = 2,
        CompareVersion = 3,
        DownloadAssetBundle = 4,
        UpdateCompleted = 5,
    }

    const string File_Version = UpdateList.FileName;
    const string Archive = ".zip";

    /// <summary>The server's folder for this kind of program; its assets fit every desktop.</summary>
    const string platform = "Desktop";

    /// <summary>Further downloads after every file has been tried once.</summary>
    const int Retries = 3;
    const long SlowestBytesASecond = 20_000;

    // Fetched as they are; every other file travels in an archive of its own.
    static readonly string[] uncompressedFile = ["AssetBundle", "assetBundleIni.txt"];

    static readonly Queue<UpdateFileInfo> willDownloadFiles = new();
    static readonly Queue<UpdateFileInfo> downloadedErrorFiles = new();
    static string serverABDirectory = "";
    static string serverVersionInfo = "";

    /// <summary>Counts the checks: a relaunch begins a new one, whatever the last one is doing.</summary>
    static int check;

    static ResUpdateMgr() => StaticState.OnReset(() =>
    {
        Event_DownloadVersionError = null;
        Event_CompareVersionFinished = null;
        Event_UpdateAssetBundleFinished = null;
        Event_DownloadVersionFinished = Event_DownloadAssetBundleError = Event_DownloadAllAssetBundleFinished = null;
        Instance = null;
        Reset();
    });

    /// <summary>The server's list could not be had or read; the transfer's error, if it has one.</summary>
    public static Action<string>? Event_DownloadVersionError;
    public static Action? Event_DownloadVersionFinished;

    /// <summary>The comparison has ended; the number of bytes to download.</summary>
    public static Action<long>? Event_CompareVersionFinished;

    /// <summary>Some files could not be had even after retries.</summary>
    public static Action? Event_DownloadAssetBundleError;

    /// <summary>The update has ended; true when assets changed.</summary>
    public static Action<bool>? Event_UpdateAssetBundleFinished;
    public static Action? Event_DownloadAllAssetBundleFinished;

    public static ResUpdateMgr? Instance { get; private set; }
    public static Phase CurrentPhase { get; private set; }

    /// <summary>0 to 1; more when files are larger than the list says.</summary>
    public static float CurrentProgress { get; private set; }
    public static long TotalSize { get; private set; }
    public static float DownloadedSize { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        Log.Info("初始化资源更新模块");
    }

    /// <summary>Compares the local folder with the server's list; an empty address deletes the folder.</summary>
    public static void CheckToUpdate(string? baseUrl)
    {
        Reset();
        if (string.IsNullOrEmpty(baseUrl))
        {
            Log.Info("开始检查热更,但是地址为空,清除本地AssetBundle");
            bool changed = Directory.Exists(DownloadFolder.Path);
            ClearLocalAssetbundle();
            Event_UpdateAssetBundleFinished?.Invoke(changed);
            return;
        }
        Log.Info("开始检查热更:" + baseUrl);
        Directory.CreateDirectory(DownloadFolder.Path);
        serverABDirectory = Join(Join(baseUrl, platform), DownloadFolder.Directory_AssetBundle + "/");
        FrameTaskUtil.DoFrameTask(Check(check));
    }

    /// <summary>After a comparison that found something to download.</summary>
    public static void StartDownloadAssetBundles()
    {
        Log.Info("开始下载热更文件");
        // An open file cannot be replaced everywhere; what was loaded from it stays.
        ResMgr.CloseDownloads();
        FrameTaskUtil.DoFrameTask(DownloadAll(check));
    }

    public static void UpdateAssetBundleFinish()
    {
        Log.Info("没有热更文件需要更新");
        Finish(false);
    }

    public static void ClearLocalAssetbundle()
    {
        if (!Directory.Exists(DownloadFolder.Path)) return;
        ResMgr.CloseDownloads();
        Directory.Delete(DownloadFolder.Path, recursive: true);
    }

    /// <summary>What the list says about the files themselves, without the archives that carry them.</summary>
    public static Dictionary<string, UpdateFileInfo> GetSourcefileVersionInfo(IEnumerable<string> lines)
    {
        Dictionary<string, UpdateFileInfo> files = [];
        foreach (UpdateFileInfo file in lines.Select(Read))
            if (!file.fileName.EndsWith(Archive)) files[file.fileName] = file;
        Log.Info(string.Join('\n', files.Values));
        return files;
    }

    static Dictionary<string, UpdateFileInfo> GetZipFileVersionInfo(IEnumerable<string> lines)
    {
        Dictionary<string, UpdateFileInfo> files = [];
        foreach (UpdateFileInfo file in lines.Select(Read))
            if (file.fileName.EndsWith(Archive) || uncompressedFile.Contains(file.fileName)) files[file.fileName] = file;
        return files;
    }

    static IEnumerator Check(int check)
    {
        Log.Info("计算本地AssetBundleMD5值");
        Task<Dictionary<string, UpdateFileInfo>> scan = Task.Run(() => Scan(DownloadFolder.Path));
        yield return scan;
        if (check != ResUpdateMgr.check) yield break;
        if (scan.Exception is { InnerException: { } unreadable })
        {
            Log.Error(unreadable.Message);
            Event_DownloadVersionError?.Invoke(unreadable.Message);
            yield break;
        }

        Log.Info("从服务器下载version文件,用以对比并得出需要下载的资源");
        CurrentPhase = Phase.DownloadServerVersion;
        string address = serverABDirectory + File_Version;
        Task<HttpReply> transfer = Http.Send(HttpMethod.Get, address);
        yield return transfer;
        if (check != ResUpdateMgr.check) yield break;
        HttpReply reply = transfer.Result;
        if (reply.Status is 0 or >= 400)
        {
            string error = reply.Status == 0 ? reply.Error : reply.Status.ToString(CultureInfo.InvariantCulture);
            Log.Error($"请求{address}出错：{error}");
            Event_DownloadVersionError?.Invoke(error);
            yield break;
        }
        Event_DownloadVersionFinished?.Invoke();
        if (!reply.Success)
        {
            Event_DownloadVersionError?.Invoke(reply.Error);
            yield break;
        }
        serverVersionInfo = reply.Text;
        Log.Info("下载versionInfo.txt完成! 内容：" + serverVersionInfo);
        string? fault = Compare(scan.Result);
        if (fault != null)
        {
            Log.Error(fault);
            Event_DownloadVersionError?.Invoke(fault);
            yield break;
        }
        yield return null;
        if (check != ResUpdateMgr.check) yield break;
        if (TotalSize == 0)
        {
            // A download that was broken off has left them closed, and perhaps nothing more to fetch.
            KeepList();
            ResMgr.ReopenDownloads();
        }

        Event_CompareVersionFinished?.Invoke(TotalSize);
    }

    /// <summary>Runs on a worker thread: a large folder takes a while.</summary>
    static Dictionary<string, UpdateFileInfo> Scan(string folder)
    {
        Dictionary<string, UpdateFileInfo> files = [];
        foreach (string path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetFileName(path);
            if (name == File_Version || Path.GetExtension(path) == Archive) continue;
            try
            {
                files[name] = new(name, HashUtil.ComputeMD5(path), new FileInfo(path).Length);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{path} 无法读取，重新下载：{e.Message}");
            }
        }
        Log.Info(string.Join('\n', files.Values));
        return files;
    }

    /// <summary>Queues what differs; says what is wrong with a list that cannot be followed.</summary>
    static string? Compare(Dictionary<string, UpdateFileInfo> localVersion)
    {
        Log.Info("4.开始对比版本文件");
        string[] lines = serverVersionInfo.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (lines.Length == 0) return "下载versionInfo.txt内容为空";
        try
        {
            Dictionary<string, UpdateFileInfo> archives = GetZipFileVersionInfo(lines.Skip(1));
            foreach (UpdateFileInfo file in GetSourcefileVersionInfo(lines.Skip(1)).Values)
            {
                bool known = localVersion.TryGetValue(file.fileName, out UpdateFileInfo local);
                if (known && local == file) continue;
                string key = uncompressedFile.Contains(file.fileName) ? file.fileName : file.fileName + Archive;
                if (!archives.TryGetValue(key, out UpdateFileInfo download)) return $"versionInfo.txt中没有{key}";
                willDownloadFiles.Enqueue(download);
                TotalSize += download.fileSize;
                Log.Info((known ? "需要更新文件：" : "需要新增文件：") + key);
            }
            return null;
        }
        catch (FormatException e)
        {
            return "versionInfo.txt内容有误：" + e.Message;
        }
    }

    static UpdateFileInfo Read(string line)
    {
        string[] fields = line.Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (fields.Length < 3 || !long.TryParse(fields[2], CultureInfo.InvariantCulture, out long size)
            || size < 0 || DownloadFolder.Resolve(fields[0]) == null) throw new FormatException(line);
        return new(fields[0], fields[1], size);
    }

    static IEnumerator DownloadAll(int check)
    {
        while (check == ResUpdateMgr.check && willDownloadFiles.TryDequeue(out UpdateFileInfo file)) yield return Download(file, check);
        for (int retry = 0; check == ResUpdateMgr.check && retry < Retries && downloadedErrorFiles.TryDequeue(out UpdateFileInfo file); retry++)
        {
            Log.Info("所有文件都下载过一遍,存在错误文件,准备重新下载");
            yield return Download(file, check);
        }
        if (check != ResUpdateMgr.check) yield break;
        if (downloadedErrorFiles.Count > 0)
        {
            Log.Info("存在错误文件,准备重新下载超过三次");
            Event_DownloadAssetBundleError?.Invoke();
            yield break;
        }
        Log.Info("6.所有热更文件下载完毕,热更准备结束");
        Event_DownloadAllAssetBundleFinished?.Invoke();
        Finish(true);
    }

    static IEnumerator Download(UpdateFileInfo file, int check)
    {
        Log.Info("开始下载文件：" + file.fileName);
        Task<string?> transfer = Fetch(file, check);
        yield return transfer;
        if (check != ResUpdateMgr.check || transfer.Result is not { } error) yield break;
        Log.Info($"资源{file.fileName}下载出错：{error},加入错误队列,准备重新下载");
        downloadedErrorFiles.Enqueue(file);
    }

    /// <summary>Fetches a file and puts it in its place; says what went wrong.</summary>
    static async Task<string?> Fetch(UpdateFileInfo file, int check)
    {
        TimeSpan limit = TimeSpan.FromSeconds(60 + file.fileSize / SlowestBytesASecond);
        HttpReply reply = await Http.Send(HttpMethod.Get, serverABDirectory + file.fileName, limit: limit);
        if (!reply.Success) return reply.Status == 0 ? reply.Error : reply.Status.ToString(CultureInfo.InvariantCulture);
        if (check != ResUpdateMgr.check) return null;
        if (reply.Body.Length == 0) Log.Info("下载文件为空" + file.fileName);
        else
        {
            try
            {
                await Task.Run(() => Place(file.fileName, reply.Body));
            }
            catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
            {
                return e.Message;
            }
            Log.Info($"更新AssetBundle文件:{file.fileName}成功 ");
            if (check != ResUpdateMgr.check) return null;
        }
        DownloadedSize += reply.Body.Length;
        CurrentProgress = DownloadedSize / TotalSize;
        return null;
    }

    static void Place(string name, byte[] content)
    {
        string path = PathOf(name);
        if (path.EndsWith(Archive))
        {
            using ZipArchive zip = new(new MemoryStream(content));
            foreach (ZipArchiveEntry entry in zip.Entries)
            {
                string target = PathOf(entry.FullName), draft = target + ".new";
                entry.ExtractToFile(draft, overwrite: true);
                File.Move(draft, target, overwrite: true);
            }
        }
        Files.Replace(path, content);
    }

    static string PathOf(string name) => DownloadFolder.Resolve(name) ?? throw new InvalidDataException($"{name} lies outside the folder of downloads.");

    static void Finish(bool changed)
    {
        if (changed)
        {
            Log.Info("将服务器版本文件拷贝到本地");
            KeepList();
        }
        Log.Info("热更环节结束");
        Event_UpdateAssetBundleFinished?.Invoke(changed);
    }

    /// <summary>By this list the next start knows whether the files are whole, and made for its program.</summary>
    static void KeepList() => Guard.Run(() => Files.Replace(PathOf(File_Version), serverVersionInfo));

    static void Reset()
    {
        check++;
        CurrentPhase = Phase.None;
        willDownloadFiles.Clear();
        downloadedErrorFiles.Clear();
        TotalSize = 0;
        DownloadedSize = CurrentProgress = 0;
    }

    static string Join(string left, string right) => left.EndsWith('/') ? left + right : $"{left}/{right}";
}

/// <summary>One entry of a version list: name, hash and size.</summary>
public readonly record struct UpdateFileInfo(string fileName, string fileHash, long fileSize)
{
    public override string ToString() => $"{fileName}|{fileHash}|{fileSize}";
}
