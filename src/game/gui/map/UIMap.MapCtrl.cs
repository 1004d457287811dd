using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    /// <summary>Keeps the pieces of the town where the child looks, and finds the house under a finger.</summary>
    public sealed class MapCtrl : IDisposable
    {
        readonly Node root;
        readonly Camera UICam;
        readonly float halfViewWidth;
        readonly List<AbsMapGroup> groups;

        public MapCtrl(Node root)
        {
            var windows = GameCore.Modules.GuiModule;
            var screen = windows.CurAdaptedScreenSize;
            this.root = root;
            UICam = windows.UICamera;
            halfViewWidth = screen.X / screen.Y * UICam.OrthographicSize;
            root.LocalScale = new Vector3(screen.Y / GameConfig.StandardScreenResolution.Y);
            groups = MapInfoAttribute.MakeAll<EMapGroupType, AbsMapGroup>(root);
        }

        /// <summary>Only what lies in front counts: a house behind another one isn't entered by mistake.</summary>
        public void ClickAtPosition(Vector2 screenPosition)
        {
            var hits = new RayHit[1];
            if (World.Current.TouchShapes.Ray(UICam, screenPosition, hits) == 0) return;
            foreach (var group in groups) group.TriggerAtPos(hits[0]);
        }

        /// <summary>After the town has moved, so that no piece comes too late.</summary>
        public void OnUpdateHandle()
        {
            foreach (var group in groups) group.Update(UICam.Node.Position.X, root.Position.X, halfViewWidth);
        }

        public void Dispose() => groups.ForEach(group => group.Dispose());
    }
}
