/*
 * Gives some houses of the town more than a plain BuildingItem does. Two-floor houses pick a scene
 * by the height of the tap, while the post office and the sweet shop take their look from saved
 * progress. Those two also listen for an event, so that a change shows while the map is open, and
 * they end their Listeners on Dispose. The sweet shop's event comes from UIMap.MoveToPos, which
 * first brings the house into view.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    public sealed partial class DynamicGroup
    {
        public sealed partial class Building_DynamicGroup
        {
            /// <summary>Two scenes in one house: a tap below the line between them leads into the lower one.</summary>
            public abstract class TwoFloorBuildingItem(Node root, int lower, int upper) : BuildingItem(root)
            {
                readonly Node trsLayer = root.Find("layer")!;

                /// <summary>
                /// Ignores the sceneid it is given and passes on one of its own two. The height of
                /// the "layer" node is read at each tap, and a tap exactly on it counts as upper:
                /// with the node at 2, a tap at 1.9 enters the lower scene.
                /// </summary>
                public override void TriggerItemHandle(int sceneid, RayHit hit) =>
                    base.TriggerItemHandle(hit.Point.Y < trsLayer.Position.Y ? lower : upper, hit);
            }

            public sealed class ApartmentBuildingItem(Node root) : TwoFloorBuildingItem(root, lower: 40, upper: 41);

            public sealed class HalloweenBuildingItem(Node root) : TwoFloorBuildingItem(root, lower: 33, upper: 34);

            /// <summary>The post office shows when the present of the last update still waits there.</summary>
            public sealed class ExpressBuildingItem : BuildingItem
            {
                const string GIFT_ANIM_NAME = "youliwu", HD_ANIM_NAME = "bai";

                readonly Listeners listeners;

                public ExpressBuildingItem(Node root) : base(root)
                {
                    listeners = new Listeners(this);
                    listeners.On(Events.RECEIVE_GAME_UPDATE_GIFT, ShowGift);
                    ShowGift();
                }

                /// <summary>
                /// Runs in the constructor for the saved state and again on the event. With a
                /// target id of 5, a player at 4 gets the present and a player at 5 the other
                /// animation.
                /// </summary>
                void ShowGift()
                {
                    var isWaiting = PlayerManager.Instance.playerData.CurUpdateId < CurVersionDefine.CUR_GAME_VER_TARGET_UPDATEID;
                    dbBuilding?.Play(isWaiting ? GIFT_ANIM_NAME : HD_ANIM_NAME);
                }

                public override void Dispose()
                {
                    base.Dispose();
                    listeners.End();
                }
            }

            /// <summary>The sweet shop stands only for children who have received it as a gift.</summary>
            public sealed class PassBuildingItem : BuildingItem
            {
                const int GiftId = 10014;

                /// <summary>Seconds before the house begins to rise, and for its rise.</summary>
                const float RiseDelay = 0.3f, RiseSeconds = 0.7f;

                [Sound] const int RiseSound = 5801;

                readonly Listeners listeners;
                Particles? smoke;

                public PassBuildingItem(Node root) : base(root)
                {
                    listeners = new Listeners(this);
                    listeners.On(Events.PASS_UNLOCK_BUILD, Unlock);
                }

                protected override void InitView()
                {
                    base.InitView();
                    // Read from the saved gifts, so a house received earlier stands without a new
                    // unlock event.
                    Root.Active = CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts.ContainsKey(GiftId);
                    smoke = Root.Find("Smoke_Food_Big")?.Get<Particles>();
                }

                void Unlock(int giftId)
                {
                    Root.Active = giftId == GiftId;
                    if (!Root.Active) return;
                    smoke?.Play();
                    if (Root.Find("building") is { } house) Rise(house);
                    GameCore.Modules.GuiModule.ClosePanel(UIPanelID.SpringPass);
                }

                static void Rise(Node house)
                {
                    // Flattened before the delay starts, or the house would stand at full height
                    // and then vanish. It reaches its final height after 0.3 + 0.7 = 1 second, but
                    // the sound is started at once.
                    house.LocalScale = new(1, 0, 1);
                    house.ScaleTo(1, RiseSeconds).Delay(RiseDelay).SetEase(Ease.OutBack);
                    Extensions.PlaySound(RiseSound);
                }

                public override void Dispose()
                {
                    base.Dispose();
                    listeners.End();
                }
            }
        }
    }
}
