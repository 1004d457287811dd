using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    /// <summary>Owns the groups of map pieces: wraps them around the view in each tick, and finds the building under a tap.</summary>
    public sealed class MapCtrl : IDisposable
    {
        const float OrdersPerUnit = 100;

        readonly Camera UICam;

        /// <summary>Half the view's width and height, in units.</summary>
        readonly Vector2 halfScreenRatio;

        public MapCtrl(Node root)
        {
            var windows = GameCore.Modules.GuiModule;
            var screen = windows.CurAdaptedScreenSize;
            Root = root;
            UICam = windows.UICamera;
            halfScreenRatio = new Vector2(screen.X / screen.Y, 1) * UICam.OrthographicSize;
            MapScaleRatio = screen.Y / GameConfig.StandardScreenResolution.Y;
            root.LocalScale = new Vector3(MapScaleRatio);
            GroupDict = MapInfoAttribute.MakeAll<EMapGroupType, AbsMapGroup>(root);
        }

        public Node Root { get; }

        /// <summary>The scale at which the town fills the screen's height.</summary>
        public float MapScaleRatio { get; }

        public OrderedDictionary<EMapGroupType, AbsMapGroup> GroupDict { get; }

        /// <summary>The first building whose node has this name, such as "40_apartment"; null when there is none.</summary>
        public DynamicGroup.Building_DynamicGroup.BuildingItem? FindBuilding(string name) =>
            (GroupDict.GetValueOrDefault(EMapGroupType.Dynamic) as DynamicGroup)?.Buildings?.Find(name);

        /// <summary>Only the nearest touch shape counts, so a building behind another one isn't entered by mistake.</summary>
        public void ClickAtPosition(Camera camera, PointerEvent pointer)
        {
            var hits = new RayHit[1];
            if (World.Current.TouchShapes.Ray(camera, pointer.ScreenPosition, hits) == 0) return;
            foreach (var group in GroupDict.Values) group.TriggerAtPos(hits[0]);
        }

        /// <summary>Wraps and orders all pieces. Called after the town has scrolled, so that none appears a tick late.</summary>
        public void OnUpdateHandle()
        {
            foreach (var piece in MapItem.AllMapUnits) piece.UpdateItem(UICam, Root, halfScreenRatio);
            foreach (var piece in DynamicItem.AllDynamics) piece.Reorder((int)(piece.GetOrderCond() * OrdersPerUnit));
        }

        public void Dispose() => GroupDict.ContainerClear();
    }
}
