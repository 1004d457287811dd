using System.Text.Json.Serialization;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Which other games the title promotes, as the publisher's server has answered in this launch.</summary>
public sealed class Config
{
    /// <summary>Raised when a document has been parsed that is switched on.</summary>
    public event Action? OnReady;

    public bool IsReady { get; private set; }

    public ConfigData config { get; private set; } = new();

    public void Parse(string? content)
    {
        if (PromotionJson.Read(content, PromotionJson.Default.ConfigData) is not { } document) return;
        config = document;
        if (config.status == "off" || !config.Parse()) return;
        IsReady = true;
        OnReady?.Invoke();
    }

    public sealed class GameItem
    {
        public string? icon { get; set; }

        public string? link { get; set; }

        /// <summary>False for a game without an icon, or whose link leads nowhere. Its tile is left out.</summary>
        internal bool CanBeShown => !string.IsNullOrEmpty(icon) && Links.CanOpen(link);
    }

    /// <summary>The server's document. Every key is optional.</summary>
    public sealed class ConfigData
    {
        public string? status { get; set; }

        public string? parentBtn { get; set; }

        /// <summary>Stands before every icon's path.</summary>
        public string? baseUrl { get; set; }

        public string? hoticon { get; set; }

        /// <summary>The featured game of the start page.</summary>
        public GameItem? rec { get; set; }

        /// <summary>The start page's row, as positions in <see cref="games"/>.</summary>
        public List<int>? reclist { get; set; }

        public GameItem? newGame { get; set; }

        public GameItem? feature { get; set; }

        /// <summary>The detail panel's list, as positions in <see cref="games"/>.</summary>
        public List<int>? list { get; set; }

        public List<GameItem?>? games { get; set; }

        [JsonIgnore]
        public List<GameItem> detailList { get; private set; } = [];

        [JsonIgnore]
        public List<GameItem> startPageList { get; private set; } = [];

        /// <summary>False when the detail panel would be empty.</summary>
        internal bool HasDetail => detailList.Append(newGame).Append(feature).Any(game => game is { CanBeShown: true });

        /// <summary>Completes the icons' addresses and builds the two lists. False when a position names no game.</summary>
        public bool Parse()
        {
            var catalogue = games ?? [];
            foreach (var game in catalogue.Concat([newGame, feature, rec])) game?.icon = Complete(game.icon);
            hoticon = Complete(hoticon);

            if (rec is { CanBeShown: true }) CPManager.Instance.AppendIcon(rec.icon!);
            if (!string.IsNullOrEmpty(hoticon)) CPManager.Instance.AppendIcon(hoticon);

            var (row, detail) = (reclist ?? [], list ?? []);
            if (row.Concat(detail).Any(position => position < 0 || position >= catalogue.Count))
            {
                Log.Error("the promotion's lists name a game that is not in its catalogue");
                return false;
            }
            startPageList = row.ConvertAll(position => catalogue[position] ?? new());
            detailList = detail.ConvertAll(position => catalogue[position] ?? new());
            return true;
        }

        string? Complete(string? path) => string.IsNullOrEmpty(path) ? path : baseUrl + path;
    }
}
