/*
 * Turns a press on a furniture cell into a scroll of the list or into a piece dragged through the
 * room. OnDownHandle claims the static CurSelect and starts PullOut, which watches the finger each
 * tick. Once the finger is left of the list, the routine asks for the furniture by event; the
 * answer arrives in EditFurnitureGeneratedHandle and fills CurFurniture, after which the routine
 * reports the finger's position instead. LetGo ends the drag and frees CurSelect.
 */
using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class EFurNormal
{
    /// <summary>
    /// The picture of a piece of furniture. A finger that drags it scrolls the list, until it leaves the list on the left: then the
    /// piece itself hangs under the finger.
    /// </summary>
    public sealed class FurnitureItem(editFurnitureItem row, ScrollView list) : IDisposable
    {
        const string PreviewPath = "images/ui/uitazuinteract/{0}";

        Listeners? listeners;
        Routine? pulling;

        /// <summary>The piece under the finger. A second finger can't take another one meanwhile.</summary>
        public static FurnitureItem? CurSelect { get; internal set; }

        public editFurnitureItem furnitureCfg => row;

        public ScrollView sr_options => list;

        /// <summary>The cell; null until the list has bound this item to one.</summary>
        public Node? Obj { get; set; }

        public Image? img_main { get; private set; }

        /// <summary>The furniture that this press has brought into the room; no unit until then.</summary>
        public TazuIndex CurFurniture { get; private set; }

        /// <summary>The finger on this item.</summary>
        public PointerEvent? inputData { get; private set; }

        /// <summary>
        /// An InsId of 0, as in the default that LetGo restores, means that no piece has been made
        /// for this press.
        /// </summary>
        bool IsInRoom => CurFurniture.InsId != 0;

        public void InitUI()
        {
            if (Obj == null) return;
            img_main = Obj.Find("img")!.image()!;
            var pointer = UUIEventMultListener.Get(Obj);
            pointer.OnDownWithData = OnDownHandle;
            pointer.OnBeginDragWithData = OnBeginDragHandle;
            pointer.OnDragWithData = OnDraggingHandle;
            pointer.OnDragEndWithData = OnEndDragHandle;
            pointer.OnUpWithData = OnUpHandle;
            listeners = new Listeners(this);
            listeners.On(Events.EDIT_FURNITURE_ON_GENERATED, EditFurnitureGeneratedHandle);
        }

        public void LoadData()
        {
            // Loads only into a bound image that has no picture, so repeated calls don't load it
            // twice.
            if (img_main is not { Picture: null } preview) return;
            preview.Picture = Extensions.LoadAsset<Picture>(string.Format(null, PreviewPath, row.previewIcon));
            preview.SetNativeSize();
        }

        internal void ReleasePreview()
        {
            Extensions.Release(img_main?.Picture);
            // The null lets LoadData load the picture again when the list is next shown.
            img_main?.Picture = null;
        }

        void OnDownHandle(Node cell, PointerEvent pointer)
        {
            if (CurSelect != null) return;
            CurSelect = this;
            inputData = pointer;
            pulling = cell.Run(PullOut(pointer));
        }

        void OnBeginDragHandle(Node cell, PointerEvent pointer) => list.BeginDrag(pointer);

        void OnDraggingHandle(Node cell, PointerEvent pointer)
        {
            // The list stands still once the piece is in the room, and also while the finger is
            // outside the viewport.
            if (!IsInRoom && IsOverList(pointer)) list.Drag(pointer);
        }

        void OnEndDragHandle(Node cell, PointerEvent pointer) => list.EndDrag(pointer);

        void OnUpHandle(Node cell, PointerEvent pointer)
        {
            // Another finger lifted from this cell doesn't end the drag of the one that began it.
            if (pointer == inputData) LetGo();
        }

        void LetGo()
        {
            // Sent before the fields are reset, since it needs the finger's last position. Both
            // callers come here only after OnDownHandle has set inputData.
            Events.GEN_FURNITURE_DRAG_END.Send(inputData!.ScreenPosition);
            pulling.StopRoutine();
            (CurSelect, inputData, CurFurniture) = (null, null, default);
        }

        IEnumerator PullOut(PointerEvent finger)
        {
            while (!IsInRoom)
            {
                // Sent in each tick in which the conditions hold, until the answer sets
                // CurFurniture. Without a current scene the routine just waits.
                if (finger.HasDragged && HasLeftList(finger) && TazuInteractManager.Instance.CurScene is { } scene)
                    Events.GEN_FURNITURE_AT_SCREEN.Send(new(scene.TazuSceneCfg.id, row.relatedUnitId, finger.ScreenPosition));
                yield return null;
            }
            // Has no end of its own; LetGo stops the routine.
            while (true)
            {
                Events.GEN_FURNITURE_DRAGGING.Send(finger.ScreenPosition);
                yield return null;
            }
        }

        void EditFurnitureGeneratedHandle(TazuIndex piece)
        {
            // Each bound item hears this event, but only the pressed one may take the piece.
            if (CurSelect == this) CurFurniture = piece;
        }

        bool HasLeftList(PointerEvent finger)
        {
            var view = list.Viewport!;
            // The viewport's left edge is brought to screen pixels to match the finger. With the
            // edge at 300, a finger at 280 has left the list, but one at exactly 300 has not.
            var edge = GameCore.Modules.GuiModule.UICamera.WorldToScreen(new(view.Node.PointToWorld(view.Rect.Min), 0)).X;
            return edge > finger.ScreenPosition.X;
        }

        bool IsOverList(PointerEvent finger)
        {
            var place = GameCore.Modules.GuiModule.UICamera.ScreenToWorld(finger.ScreenPosition);
            return list.Viewport!.Contains(place.AsVector2());
        }

        public void Dispose()
        {
            // An item that ends in mid-drag must free CurSelect, or OnDownHandle would refuse
            // later presses on other items.
            if (CurSelect == this) LetGo();
            ReleasePreview();
            listeners?.End();
        }
    }
}
