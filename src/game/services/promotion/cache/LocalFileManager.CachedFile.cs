using System.Collections;
using System.Security.Cryptography;
using System.Text;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

public sealed partial class LocalFileManager
{
    /// <summary>One icon: its address, its file and its picture.</summary>
    public sealed class CachedFile(string address) : LoadableItem
    {
        public const int LargestFile = 4 << 20;

        /// <summary>In pixels: a large tile at double density.</summary>
        public const int LongestSide = 1536;

        /// <summary>What the tiniest icon counts as, so that the number of entries has a limit too.</summary>
        const int LeastWeight = 64 << 10;

        const int NameLength = 2 * SHA1.HashSizeInBytes;

        Action<Picture?>? listeners;

        public string remote => address;

        /// <summary>The file's name in the icon folder.</summary>
        public string local { get; private set; } = "";

        public string localFile => Path.Combine(Files.Folder, CACHE_DIR + local);

        public Picture? iconSpr { get; private set; }

        public IconState state { get; private set; }

        /// <summary>Bytes of the file and of its pixels.</summary>
        internal long Weight { get; private set; }

        /// <summary>False for an icon that is not ready, or whose file has made room for newer ones.</summary>
        internal bool IsOnDisk { get; private set; }

        public static string getFileName(string input) => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(input)));

        /// <summary>Calls back once: with the picture, at once if it is ready, or with null when the download fails.</summary>
        public void GetIcon(Action<Picture?>? onSpriteLoaded)
        {
            if (state == IconState.READY)
            {
                onSpriteLoaded?.Invoke(iconSpr);
                return;
            }
            listeners += onSpriteLoaded;
            if (state == IconState.LOADING) return;
            state = IconState.LOADING;
            DownloadManager.Instance.Add(this);
        }

        public override void DoLoad()
        {
            local = getFileName(remote);
            if (!WebAddresses.MayAsk(remote)) Finish("only https addresses are asked, and servers of the publisher on this machine");
            else if (Instance.downloaded >= Capacity) Finish("this launch has downloaded enough");
            else World.Current.Web.GetToFile(remote, localFile, OnAnswer, LargestFile);
        }

        public void Save(BinaryWriter writer)
        {
            writer.Write(local);
            writer.Write(remote);
        }

        /// <summary>Only a hash passes, because any other name in the index might be a path.</summary>
        internal static bool IsFileName(string name) => name.Length == NameLength && name.All(char.IsAsciiHexDigitLower);

        internal static Snapshot? Decode(byte[]? bytes) => bytes == null ? null : Snapshot.FromPng(bytes, LongestSide);

        internal static CachedFile FromIndex(string local, string remote, Snapshot texture)
        {
            var entry = new CachedFile(remote) { local = local, state = IconState.READY };
            entry.MakePicture(texture);
            return entry;
        }

        /// <summary>The picture stays in memory.</summary>
        internal void DeleteFile()
        {
            IsOnDisk = false;
            if (File.Exists(localFile)) Files.Delete(CACHE_DIR + local);
        }

        void MakePicture(Snapshot texture)
        {
            iconSpr = World.Current.Drawing.LivePictures.Add(remote, texture.Pixels, texture.Width, texture.Height);
            var file = new FileInfo(localFile);
            IsOnDisk = file.Exists;
            Weight = Math.Max(LeastWeight, texture.Pixels.Length + (IsOnDisk ? file.Length : 0));
        }

        void OnAnswer(WebAnswer answer)
        {
            if (answer.IsOk)
            {
                World.Current.Routines.Start(LoadFromLocal());
                return;
            }
            DeleteFile();
            Finish(answer.Error);
        }

        /// <summary>Decodes the icon's file on another thread, since a large one takes longer than a tick.</summary>
        IEnumerator LoadFromLocal()
        {
            var bytes = Files.Read(CACHE_DIR + local);
            var texture = Task.Run(() => Decode(bytes));
            yield return Wait.Until(() => texture.IsCompleted);
            if (texture.Result is { } decoded)
            {
                MakePicture(decoded);
                Instance.downloaded += Weight;
                Finish(error: null);
            }
            else
            {
                DeleteFile();
                Finish("not a picture that can be shown");
            }
        }

        /// <summary>Frees the place in the download queue and tells the listeners. After a failure a new request starts afresh.</summary>
        void Finish(string? error)
        {
            if (error != null) Log.Error("could not download file " + remote + " : " + error);
            state = error == null ? IconState.READY : IconState.NOT_START;
            var waiting = listeners;
            listeners = null;
            LoadedInternal();
            waiting?.Invoke(iconSpr);
            if (error == null) Instance.Add(this);
        }
    }
}
