using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Stores the photos and postcards that a child has made. Units save only a photo's id.</summary>
public sealed class CaptureManager : Singleton<CaptureManager>
{
    const string IMG_SAVE_PATH = UserFiles.PhotosName;
    const string IMG_TEX_FORMAT = "{0}.png";

    readonly Dictionary<string, CaptureItem> CaptureDict = [];

    /// <summary>The files of photos that were thrown away since the last save.</summary>
    readonly List<string> binned = [];

    static UserFiles Files => World.Current.Files;

    /// <summary>Registers the photos on disk, each by its file name up to the first dot, and before its damaged copy.</summary>
    public void Init()
    {
        foreach (var path in Files.List(IMG_SAVE_PATH))
        {
            var id = Path.GetFileName(path).Split('.')[0];
            CaptureDict.TryAdd(id, new CaptureItem(id, path));
        }
    }

    /// <summary>Saves a new photo; null when there is no texture.</summary>
    /// <param name="sprite">The picture to show in this run, such as a cropped part. The item owns it from now on.</param>
    public CaptureItem? SaveCapture(Snapshot? texture, Picture? sprite = null)
    {
        if (texture == null) return null;
        var id = Guid.NewGuid().ToString();
        var item = new CaptureItem(id, PathOf(id)) { CaptureTex = texture, TexSprite = sprite };
        Files.Write(item.LocalPath, texture.ToPng());
        CaptureDict.Add(id, item);
        return item;
    }

    /// <summary>Saves a new photo. Null, after a word to the grown-up, when the disk refuses: the photo would be blank tomorrow.</summary>
    /// <param name="failedTextId">What the grown-up is told.</param>
    /// <inheritdoc cref="SaveCapture"/>
    public CaptureItem? SaveOrTell(Snapshot texture, int failedTextId, Picture? sprite = null)
    {
        var photo = SaveCapture(texture, sprite)!;
        if (photo.IsSaved) return photo;
        ClearLocalCapture(photo);
        Files.Delete(photo.LocalPath);    // at once: the write that waits for the disk would take the space of the world's next save
        TazuUtils.ShowToast(SystemText.Of(failedTextId), isLong: true);
        return null;
    }

    public bool TryGetCaptureData(string? id, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out CaptureItem? item)
    {
        item = null;
        return !string.IsNullOrEmpty(id) && CaptureDict.TryGetValue(id, out item);
    }

    /// <summary>Forgets a photo for good. A photo whose file is already gone stays registered.</summary>
    public void ClearLocalCapture(CaptureItem item)
    {
        if (!Files.Exists(item.LocalPath)) return;
        binned.Add(item.LocalPath);
        CaptureDict.Remove(item.ID);
        item.Dispose();
    }

    /// <summary>The world has been saved without the photos that were thrown away. Before that, a power cut brings them back.</summary>
    public void DeleteBinned()
    {
        foreach (var path in binned) Files.Delete(path);
        binned.Clear();
    }

    static string PathOf(string id) => $"{IMG_SAVE_PATH}/{string.Format(IMG_TEX_FORMAT, id)}";

    /// <summary>One photo. The file is read on first use.</summary>
    public sealed class CaptureItem(string id, string localPath) : IDisposable
    {
        Snapshot? texture;
        Picture? sprite;

        public string ID => id;

        /// <summary>The file's path in the player's folder.</summary>
        public string LocalPath => localPath;

        /// <summary>False while the disk refuses the file. The photo can be shown, and is written at the next chance.</summary>
        public bool IsSaved => !Files.IsPending(localPath);

        public Snapshot? CaptureTex
        {
            get => texture ??= Files.Read(localPath) is { } file ? Snapshot.FromPng(file) : null;
            internal init => texture = value;
        }

        /// <summary>The photo as a drawable picture; null when its file is damaged.</summary>
        public Picture? TexSprite
        {
            get => sprite ??= MoveToPage();
            internal init => sprite = value;
        }

        static LivePictures Pictures => World.Current.Drawing.LivePictures;

        /// <summary>The page has a copy of the pixels, so keeping the texture would double what each photo costs.</summary>
        Picture? MoveToPage()
        {
            if (CaptureTex is not { } photo) return null;
            texture = null;
            return Pictures.Add(localPath, photo.Pixels, photo.Width, photo.Height);
        }

        public void Dispose()
        {
            if (sprite != null) Pictures.Remove(sprite);
            (texture, sprite) = (null, null);
        }
    }
}
