using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    public sealed partial class DynamicGroup
    {
        /// <summary>The houses that can be entered.</summary>
        public sealed partial class Building_DynamicGroup(Node root) : AbsDynamicUnitGroup(root, Make)
        {
            static BuildingItem Make(Node house) => house.Name switch
            {
                "40_apartment" => new ApartmentBuildingItem(house),
                "33_halloween" => new HalloweenBuildingItem(house),
                "30_express" => new ExpressBuildingItem(house),
                "39_sugar" => new PassBuildingItem(house),
                _ => new BuildingItem(house),
            };

            /// <summary>The first building whose node has this name; null when there is none.</summary>
            public BuildingItem? Find(string name) => (BuildingItem?)AllUnits.Find(house => house.Root.Name == name);

            public void TriggerAtPos(RayHit hit)
            {
                var house = AllUnits.Cast<BuildingItem>().FirstOrDefault(house => house.CheckTriggerBuilding(hit));
                house?.TriggerItemHandle(house.SceneId, hit);
            }

            /// <summary>A house with one scene, whose number its name begins with: "28_lawn".</summary>
            public class BuildingItem(Node root) : DynamicItem(root)
            {
                readonly TouchShape? c2d = root.Find("c2d")?.Get<TouchShape>();

                public int SceneId { get; } = int.Parse(root.Name.Split('_')[0]);

                /// <summary>The armature of the building's animation.</summary>
                protected Armature? dbBuilding { get; } = root.Find("building")?.Get<Armature>();

                public virtual bool CheckTriggerBuilding(RayHit hit) => c2d != null && hit.Shape == c2d;

                /// <summary>Enters a scene behind the loading window.</summary>
                /// <param name="sceneid">The scene to enter; a building with two floors replaces it.</param>
                /// <param name="hit">Where the building was tapped.</param>
                public virtual void TriggerItemHandle(int sceneid, RayHit hit) => TriggerBuilding_Internal(sceneid);

                static void TriggerBuilding_Internal(int sceneid)
                {
                    if (DataManager.Instance.GetTazuSceneItemByID(sceneid) == null)
                    {
                        Log.Error("无此建筑");
                        return;
                    }
                    GameCore.Modules.AdsModule.TryCacheInterstitalAd();
                    UILoading.EnterScene(sceneid, UIPanelID.Map);
                }
            }
        }
    }
}
