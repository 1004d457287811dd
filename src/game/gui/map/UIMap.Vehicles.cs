using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    public sealed partial class DynamicGroup
    {
        /// <summary>Cars that drive round the town, stop where their road begins, and drive on.</summary>
        public sealed class NavVehicle_DynamicGroup(EDynamicType type, Node root) : AbsDynamicUnitGroup(type, root)
        {
            protected override void InitUnits() => AllUnits.AddRange(Root.Children.Select(road => new NavVehicleItem(road)));
        }

        public sealed class NavVehicleItem : DynamicItem
        {
            const string ROLE_RES_PATH_FORMAT = "ui/uimap/vehicle/{0}";

            /// <summary>Numbers of the car drawings; the upper end is excluded.</summary>
            static readonly DKValue<int, int> NavNameRange = new(1, 6);

            /// <summary>In the road's own units a second.</summary>
            static readonly DKValue<float, float> VelocityRange = new(80, 120);
            static readonly DKValue<float, float> StartDelay = new(2, 20);
            static readonly Vector3 VechileScale = Vector3.One;

            /// <summary>In world units.</summary>
            const float LongestCar = 5;

            /// <summary>Cars that drive the road backwards keep to the other lane, by so many of the road's own units.</summary>
            static readonly Vector3 OtherLane = new(0, 27, 0);

            readonly Vector3[] roadPath;
            readonly VehicleNavigator vehicle;

            public NavVehicleItem(Node root) : base(root)
            {
                roadPath = PointsOf(root);
                var isBackwards = World.Current.Random.Next(100) <= 50;
                if (isBackwards) roadPath = [.. roadPath.Reverse().Select(point => point + OtherLane)];
                var number = Extensions.Range(NavNameRange);
                vehicle = new VehicleNavigator(number, AddFigure(root, ROLE_RES_PATH_FORMAT, number, VechileScale));
                vehicle.Root.Run(Drive());
            }

            /// <summary>A road is as long as the town, so the item wraps by where its car is, not by the road's centre.</summary>
            protected override Vector2 ItemCenter => (Root.LocalScale * vehicle.Root.LocalPosition).AsVector2();

            protected override void InitCenterRoot() => ItemSize = new Vector2(LongestCar);

            public override float GetOrderCond() => -vehicle.sortNode.Position.Y;

            public override void Dispose()
            {
                base.Dispose();
                vehicle.Dispose();
            }

            IEnumerator Drive()
            {
                var length = roadPath.Zip(roadPath[1..], Vector3.Distance).Sum();
                var seconds = length / Extensions.Range(VelocityRange);
                while (true)
                {
                    vehicle.Park(roadPath[0]);
                    yield return Wait.Seconds(Extensions.Range(StartDelay));
                    vehicle.TurnWheels(true);
                    yield return vehicle.Root.MoveLocalAlong(roadPath, seconds, PathKind.Straight)
                        .SetEase(Ease.Linear)
                        .OnUpdate(vehicle.LookAhead);
                }
            }
        }

        /// <summary>A car's figure: faces where the car drives, and turns its wheels.</summary>
        /// <remarks>A car for a sloping road has a picture from behind and one from the front; the others keep their drawing.</remarks>
        sealed class VehicleNavigator(int number, Node root) : IDisposable
        {
            const string RU_SP_FORAMT = "images/ui/uimap/tex_new/car/Qiche_{0}_ru.png";
            const string RD_SP_FORMAT = "images/ui/uimap/tex_new/car/Qiche_{0}_rd.png";

            /// <summary>A smaller rise in one tick is a rounding error on a level road.</summary>
            const float Flat = 0.001f;

            readonly Picture? rightup = LoadIfDrawn(RU_SP_FORAMT, number), rightdown = LoadIfDrawn(RD_SP_FORMAT, number);
            readonly Sprite? render = root.Find("root/area")?.Get<Sprite>();
            readonly List<IconRotating> wheels = root.GetAllBelow<IconRotating>();
            Vector3 last;

            public Node Root => root;

            public Node sortNode { get; } = root.Find("sort") ?? root;

            public void Park(Vector3 place)
            {
                root.LocalPosition = last = place;
                TurnWheels(false);
            }

            public void TurnWheels(bool areTurning)
            {
                foreach (var wheel in wheels) wheel.Enabled = areTurning;
            }

            public void LookAhead()
            {
                var step = root.LocalPosition - last;
                last = root.LocalPosition;
                if (step == Vector3.Zero) return;

                var (ifLeft, ifUp) = (step.X < 0, step.Y > Flat);
                root.LocalScale = root.LocalScale with { X = MathF.Abs(root.LocalScale.X) * (ifLeft ? -1 : 1) };
                if ((ifUp ? rightup : rightdown) is { } picture) render?.Picture = picture;
            }

            /// <summary>Destroys the figure, which also ends its drive.</summary>
            public void Dispose()
            {
                Extensions.ReleaseInstance(root);
                Extensions.Release(rightup);
                Extensions.Release(rightdown);
            }

            static Picture? LoadIfDrawn(string format, int number)
            {
                var (assets, path) = (GameCore.Modules.AssetbundleModule, string.Format(format, number));
                return assets.IfAssetExist(path, typeof(Picture)) ? assets.LoadAsset<Picture>(path) : null;
            }
        }
    }
}
