using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    public sealed partial class DynamicGroup
    {
        /// <summary>Cars that drive round the town, stop where their road begins, and drive on.</summary>
        public sealed class NavVehicle_DynamicGroup(Node root) : AbsDynamicUnitGroup(root, road => new NavVehicleItem(road));

        public sealed class NavVehicleItem : DynamicItem
        {
            const string ROLE_RES_PATH_FORMAT = "ui/uimap/vehicle/{0}";

            /// <summary>There is one drawing for each number before the second.</summary>
            static readonly DKValue<int, int> NavNameRange = new(1, 6);

            /// <summary>In the road's own units a second.</summary>
            static readonly DKValue<float, float> VelocityRange = new(80, 120);
            static readonly DKValue<float, float> StartDelay = new(2, 20);

            const float LongestCar = 5;

            /// <summary>Who drives the other way keeps to the other side of the street, in the road's own units.</summary>
            const float OtherSide = 27;

            readonly Vector3[] roadPath;
            readonly VehicleNavigator vehicle;

            public NavVehicleItem(Node root) : base(root)
            {
                roadPath = PointsOf(root);
                if (World.Current.Random.Next(100) <= 50) roadPath = [.. roadPath.Reverse().Select(point => point + new Vector3(0, OtherSide, 0))];
                vehicle = new VehicleNavigator(AddFigure(root, ROLE_RES_PATH_FORMAT, NavNameRange, Vector3.One));
                root.Run(Drive());
            }

            /// <summary>The road goes all the way round, so it is the car that must be where the child looks.</summary>
            protected override float ItemCenterX => vehicle == null ? 0 : Root.LocalScale.X * vehicle.Root.LocalPosition.X;

            protected override float ItemWidth => LongestCar;

            protected override float GetOrderCond() => -vehicle.SortNode.Position.Y;

            IEnumerator Drive()
            {
                var length = roadPath.Zip(roadPath[1..], Vector3.Distance).Sum();
                var seconds = length / Extensions.Range(VelocityRange);
                while (true)
                {
                    vehicle.Root.LocalPosition = roadPath[0];
                    vehicle.IsDriving = false;
                    yield return Wait.Seconds(Extensions.Range(StartDelay));
                    vehicle.IsDriving = true;
                    yield return vehicle.Root.MoveLocalAlong(roadPath, seconds, PathKind.Straight).SetEase(Ease.Linear).OnUpdate(vehicle.LookAhead);
                }
            }
        }

        /// <summary>A car: turns to where it drives, and its wheels turn with it.</summary>
        sealed class VehicleNavigator(Node root)
        {
            readonly List<IconRotating> wheels = root.GetAllBelow<IconRotating>();
            float lastX;

            public Node Root => root;

            public Node SortNode { get; } = root.Find("sort") ?? root;

            public bool IsDriving
            {
                set => wheels.ForEach(wheel => wheel.Enabled = value);
            }

            public void LookAhead()
            {
                var x = root.LocalPosition.X;
                if (x != lastX) root.LocalScale = root.LocalScale with { X = MathF.Abs(root.LocalScale.X) * (x < lastX ? -1 : 1) };
                lastX = x;
            }
        }
    }
}
