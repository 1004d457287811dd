using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>Base of the items of the panel's lists. An item is made first, and then bound to its cell by the list's adapter.</summary>
    public abstract class PanelCell : IDisposable
    {
        protected PanelCell() => Listeners = new Listeners(this);

        public Node Obj { get; private set; } = null!;

        protected Listeners Listeners { get; }

        /// <summary>The binding callback of all the panel's adapters.</summary>
        internal static void Bind(Node cell, object item, int position)
        {
            var bound = (PanelCell)item;
            bound.Obj = cell;
            bound.Init();
            bound.LoadData();
        }

        /// <summary>Finds the cell's parts and listens to them.</summary>
        public abstract void Init();

        /// <summary>Shows the item in its cell.</summary>
        public abstract void LoadData();

        public virtual void Dispose() => Listeners.End();

        protected static void ShowInOwnSize(Image image, Picture? picture)
        {
            image.Picture = picture;
            image.SetNativeSize();
        }
    }
}
