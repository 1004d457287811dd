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
        const float CONTENT_HEIGHT = 141;
        static readonly Vector2 ITEM_SIZE = new(191.9f, 354.3f);

        /// <summary>Heights of a tab: chosen, not chosen, and hidden behind the strip.</summary>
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
            adapter.callback = TazuRoleDVCallback;
            Choose(false);
        }

        public Node Tab { get; }

        public RectTransform Content { get; }

        public IReadOnlyList<TazuRoleItem> Items => items;

        /// <summary>True while the cells are still sliding aside for a new one.</summary>
        public bool IsMakingRoom => isForNewcomer && moves is { IsOver: false };

        /// <summary>The index at which a cell dropped at this world x is inserted.</summary>
        public int SlotAt(float worldX)
        {
            if (items.Count == 0) return 0;
            var nearest = Enumerable.Range(0, items.Count).Reverse().MinBy(i => Math.Abs(worldX - PlaceOf(items[i])));
            return worldX >= PlaceOf(items[nearest]) ? nearest + 1 : nearest;
        }

        static float PlaceOf(TazuRoleItem item) => item.Obj!.Position.X;

        /// <param name="left">Anchored x of the first cell.</param>
        public void Fill(IEnumerable<TazuRoleItem> newItems, float left)
        {
            Clear();
            items.AddRange(newItems);
            adapter.Init(items, AdapterReloadType.Clear);
            Arrange(null);
            Arrive();
            Content.AnchoredPosition = Content.AnchoredPosition with { X = left };
        }

        /// <summary>Inserts an item and binds it to a new cell.</summary>
        public void Insert(int at, TazuRoleItem item)
        {
            var carriedCell = item.Obj;
            items.Insert(at, item);
            adapter.Init(items, AdapterReloadType.Add);
            carriedCell?.Destroy();
            Arrange(item);
        }

        /// <summary>Removes an item. The item keeps its cell, also when the list is cleared meanwhile.</summary>
        public void Remove(TazuRoleItem item)
        {
            adapter.Detach(item);
            if (items.Remove(item)) Arrange(null);
        }

        public void Clear()
        {
            foreach (var item in items) item.Dispose();
            items.Clear();
            adapter.ClearView();
        }

        /// <summary>Completes the running cell moves.</summary>
        public void Arrive() => moves?.Kill(complete: true);

        /// <summary>Slides all cells to their slots. The newcomer is put on its slot at once.</summary>
        void Arrange(TazuRoleItem? newcomer)
        {
            var before = items.ConvertAll(item => item.Obj!.Position);
            Content.Size = new Vector2(ITEM_SIZE.X * items.Count + ITEM_SPACING * Math.Max(items.Count - 1, 0), CONTENT_HEIGHT);

            moves?.Kill();
            var all = new Sequence(Content.Node);
            for (var i = 0; i < items.Count; i++)
            {
                var cell = items[i].Obj!;
                var place = new Vector2((ITEM_SPACING + ITEM_SIZE.X) * i + (ITEM_SIZE.X - Content.Size.X) / 2, -CONTENT_HEIGHT / 2);
                cell.SetParent(Content.Node);
                if (items[i] == newcomer)
                {
                    newcomer.rtsObj!.AnchoredPosition = place;
                    continue;
                }
                cell.Position = before[i];
                all.Insert(0, cell.MoveAnchored(place, ROLE_FADE_TIME).SetEase(Ease.OutQuad));
            }
            (moves, isForNewcomer) = (all, newcomer != null);
        }

        // The tab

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
