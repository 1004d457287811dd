using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UITazuInteract
{
    /// <summary>The waiting characters of one class, side by side on the strip, and the tab that shows them.</summary>
    sealed class RoleList
    {
        // Pixels of the canvas
        const float ITEM_SPACING = 80;
        const float ItemWidth = 191.9f;
        const float CONTENT_HEIGHT = 141;

        /// <summary>The tab that is chosen stands higher, and one that is away is behind the strip.</summary>
        const float PEOPLE_ON_POS_Y = -90, PEOPLE_OFF_POS_Y = -133, TabAwayY = -260;

        const float TabTime = 0.1f;

        readonly List<TazuRoleItem> items = [];
        readonly BaseAdapter adapter;
        Tween? moves, tabMove;
        bool isForNewcomer;

        public RoleList(Node bar, string tab, string content)
        {
            Tab = bar.Find(tab)!;
            Content = bar.Find("roles/" + content)!.Get<RectTransform>()!;
            adapter = Content.Node.Get<BaseAdapter>()!;
            adapter.callback = (cell, item, _) => ((TazuRoleItem)item).Init(cell);
            Choose(false);
        }

        public Node Tab { get; }

        public RectTransform Content { get; }

        public IReadOnlyList<TazuRoleItem> Items => items;

        /// <summary>Somebody has joined, and the others are still moving up.</summary>
        public bool IsMakingRoom => isForNewcomer && moves is { IsOver: false };

        /// <summary>Where in the list somebody belongs who comes down at a place of the world.</summary>
        public int SlotAt(float worldX)
        {
            if (items.Count == 0) return 0;
            var nearest = Enumerable.Range(0, items.Count).Reverse().MinBy(i => Math.Abs(worldX - PlaceOf(items[i])));
            return worldX >= PlaceOf(items[nearest]) ? nearest + 1 : nearest;
        }

        static float PlaceOf(TazuRoleItem item) => item.Obj!.Position.X;

        /// <param name="left">Where the first one stands.</param>
        public void Fill(IEnumerable<TazuRoleItem> newItems, float left)
        {
            Clear();
            items.AddRange(newItems);
            adapter.Init(items, AdapterReloadType.Clear);
            Arrange(null);
            Arrive();
            Content.AnchoredPosition = Content.AnchoredPosition with { X = left };
        }

        public void Insert(int at, TazuRoleItem item)
        {
            items.Insert(at, item);
            adapter.Init(items, AdapterReloadType.Add);
            Arrange(item);
        }

        public void Remove(TazuRoleItem item)
        {
            if (items.Remove(item)) Arrange(null);
        }

        public void Clear()
        {
            foreach (var item in items) item.Dispose();
            items.Clear();
            adapter.ClearView();
        }

        /// <summary>Everybody is in place at once.</summary>
        public void Arrive() => moves?.Kill(complete: true);

        /// <summary>Sends everybody to their places, side by side. A newcomer stands there already.</summary>
        void Arrange(TazuRoleItem? newcomer)
        {
            var before = items.ConvertAll(item => item.Obj!.Position);
            Content.Size = new Vector2(ItemWidth * items.Count + ITEM_SPACING * Math.Max(items.Count - 1, 0), CONTENT_HEIGHT);

            moves?.Kill();
            var all = new Sequence(Content.Node);
            for (var i = 0; i < items.Count; i++)
            {
                var cell = items[i].Obj!;
                var place = new Vector2((ITEM_SPACING + ItemWidth) * i + (ItemWidth - Content.Size.X) / 2, -CONTENT_HEIGHT / 2);
                cell.SetParent(Content.Node);
                if (items[i] == newcomer)
                {
                    cell.Get<RectTransform>()!.AnchoredPosition = place;
                    continue;
                }
                cell.Position = before[i];
                all.Insert(0, cell.MoveAnchored(place, ROLE_FADE_TIME).SetEase(Ease.OutQuad));
            }
            (moves, isForNewcomer) = (all, newcomer != null);
        }

        // Its tab

        public void Choose(bool isChosen)
        {
            Content.Node.Active = isChosen;
            Tab.Find("on")!.Active = isChosen;
            Tab.Find("off")!.Active = !isChosen;
            if (Tab.Active) RaiseTab();
        }

        public void ShowTab(bool isShown)
        {
            tabMove?.Kill();
            Tab.Active = isShown;
            if (!isShown) return;
            var rect = Tab.Get<RectTransform>()!;
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = TabAwayY };
            RaiseTab();
        }

        void RaiseTab()
        {
            tabMove?.Kill();
            tabMove = Tab.MoveAnchoredY(Content.Node.Active ? PEOPLE_ON_POS_Y : PEOPLE_OFF_POS_Y, TabTime);
        }
    }
}
