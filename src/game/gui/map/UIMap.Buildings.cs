using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    public sealed partial class DynamicGroup
    {
        /// <summary>The houses that can be entered.</summary>
        public sealed partial class Building_DynamicGroup(EDynamicType type, Node root) : AbsDynamicUnitGroup(type, root)
        {
            protected override void InitUnits() => AllUnits.AddRange(Root.Children.Select(Make));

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
            public class BuildingItem : DynamicItem
            {
                TouchShape? c2d;

                public BuildingItem(Node root) : base(root) => InitView();

                public int SceneId { get; private set; }

                /// <summary>The armature of the building's animation.</summary>
                protected Armature? dbBuilding { get; private set; }

                /// <summary>Finds the building's nodes. Called by the constructor.</summary>
                protected virtual void InitView()
                {
                    dbBuilding = Root.Find("building")?.DB();
                    c2d = Root.Find("c2d")?.c2d();
                    SceneId = int.Parse(Root.Name.Split('_')[0]);
                }

                public virtual bool CheckTriggerBuilding(RayHit hit) => c2d != null && hit.Shape == c2d;

                /// <summary>Enters a scene behind the loading window.</summary>
                /// <param name="sceneid">The scene to enter; a building with two floors replaces it.</param>
                /// <param name="hit">Where the building was tapped.</param>
                public virtual void TriggerItemHandle(int sceneid, RayHit hit) => TriggerBuilding_Internal(sceneid, hit);

                /// <summary>Enters exactly this scene, wherever the building was tapped.</summary>
                public void TriggerBuilding_Internal(int sceneid, RayHit hit)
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
