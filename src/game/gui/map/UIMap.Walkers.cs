/*
 * Fills the town with walkers, one for each child of the group's root, and holds the helpers that
 * walkers and cars share. A NavRoleItem reads its path from the "road" line, hangs a random figure
 * under itself and runs an endless stroll on that figure. MapRole chooses the animation for
 * direction and gait. Path points are used as local positions of the figure, so the figure must
 * stay a direct child of the item that owns the road.
 */
using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    public sealed partial class DynamicGroup
    {
        /// <summary>People who stroll to and fro, each on a path of its own.</summary>
        public sealed class NavRole_DynamicGroup(EDynamicType type, Node root) : AbsDynamicUnitGroup(type, root)
        {
            protected override void InitUnits() => AllUnits.AddRange(Root.Children.Select(path => new NavRoleItem(path)));

            public sealed class NavRoleItem : DynamicItem
            {
                const string ROLE_RES_PATH_FORMAT = "ui/uimap/role/{0}";

                /// <summary>Numbers of the walker drawings; the upper end is excluded.</summary>
                static readonly DKValue<int, int> RoleNameRange = new(1, 13);
                /// <summary>
                /// Seconds of rest before each leg of the walk.
                /// </summary>
                static readonly DKValue<float, float> DELAY_DURATION = new(3, 20);

                /// <summary>In the path's own units a second.</summary>
                static readonly DKValue<float, float> MOVE_VELOCITY = new(14, 14.5f);
                static readonly Vector3 RoleScale = new(0.5f);

                readonly Vector3[] roadPath;
                readonly MapRole Role;
                /// <summary>
                /// Index of the point where the walker stands; during a leg, already the point it
                /// is heading for.
                /// </summary>
                int RoleRoadInd;

                public NavRoleItem(Node root) : base(root)
                {
                    roadPath = PointsOf(root);
                    Role = new MapRole(AddFigure(root, ROLE_RES_PATH_FORMAT, Extensions.Range(RoleNameRange), RoleScale));
                    RoleRoadInd = World.Current.Random.Next(roadPath.Length);
                    Role.Root.LocalPosition = roadPath[RoleRoadInd];
                    Role.Show(ifleft: false, ifWalking: false);
                    // Runs on the figure's own node, so destroying the figure in Dispose stops the
                    // loop too.
                    Role.Root.Run(Stroll());
                }

                /// <summary>
                /// The bounds come from the whole road, not from the figure, so they don't shift as
                /// the walker moves.
                /// </summary>
                protected override void InitCenterRoot()
                {
                    SetBounds(Root.Find(ROAD_NODE_NAME)!.Get<Line>()!.Bounds);
                    ItemSize *= SIZE_FACTOR;
                }

                public override float GetOrderCond() => -Role.Sort.Position.Y;

                public override void Dispose()
                {
                    base.Dispose();
                    Role.Dispose();
                }

                /// <summary>
                /// Each round rests, then walks one leg. The start point is read before
                /// GetNextRoadInd moves the index on. Dividing distance by speed keeps the pace
                /// alike on long and short legs: 29 units at 14.5 take 2 seconds.
                /// </summary>
                IEnumerator Stroll()
                {
                    while (true)
                    {
                        yield return Wait.Seconds(Extensions.Range(DELAY_DURATION));
                        var from = roadPath[RoleRoadInd];
                        RoleRoadInd = GetNextRoadInd();
                        var to = roadPath[RoleRoadInd];
                        Role.Show(ifleft: to.X < from.X, ifWalking: true);
                        var seconds = Vector3.Distance(from, to) / Extensions.Range(MOVE_VELOCITY);
                        yield return Role.Root.MoveLocal(to, seconds).SetEase(Ease.Linear);
                        // Compares the same two points again, so the walker rests facing the way
                        // it came.
                        Role.Show(ifleft: to.X < from.X, ifWalking: false);
                    }
                }

                /// <summary>The next point of the path, one on or one back; at an end always towards the inside.</summary>
                public int GetNextRoadInd()
                {
                    // The last point leads back and point 0 leads forward; in between, 51 of 100
                    // draws (0 to 50) lead back. On three points, 0 and 2 both lead to 1. With a
                    // single point the step back gives -1, which Math.Max turns into 0, so the
                    // walker stays.
                    var isBack = RoleRoadInd == roadPath.Length - 1 || RoleRoadInd > 0 && World.Current.Random.Next(100) <= 50;
                    return Math.Max(0, RoleRoadInd + (isBack ? -1 : 1));
                }

                /// <summary>The walker's figure, which faces where it goes.</summary>
                sealed class MapRole(Node root) : IDisposable
                {
                    const string ROLE_NODE_NAME = "role", SORT_NODE_NAME = "sort";
                    const string HD_RIGHT_ANIM = "hd", WALK_RIGHT_ANIM = "zou", HD_LEFT_ANIM = "hd_1", WALK_LEFT_ANIM = "zou_1";

                    /// <summary>
                    /// Null when the figure has no such node or armature; Show then does nothing.
                    /// </summary>
                    readonly Armature? dbRole = root.Find(ROLE_NODE_NAME)?.Get<Armature>();

                    public Node Root => root;

                    public Node Sort { get; } = root.Find(SORT_NODE_NAME) ?? root;

                    public void Show(bool ifleft, bool ifWalking) => dbRole?.Play((ifleft, ifWalking) switch
                    {
                        (true, true) => WALK_LEFT_ANIM,
                        (true, false) => HD_LEFT_ANIM,
                        (false, true) => WALK_RIGHT_ANIM,
                        (false, false) => HD_RIGHT_ANIM,
                    });

                    /// <summary>Destroys the figure, which also ends its walk.</summary>
                    public void Dispose() => Extensions.ReleaseInstance(root);
                }
            }
        }

        // What walkers and cars have in common

        const string ROAD_NODE_NAME = "road";

        /// <summary>
        /// Requires a "road" child with a Line. Depth is set to 0 for each point.
        /// </summary>
        static Vector3[] PointsOf(Node item) =>
            [.. item.Find(ROAD_NODE_NAME)!.Get<Line>()!.Points.Select(point => new Vector3(point, 0))];

        /// <summary>
        /// Adds the figure with a number. Its touch shapes are off, so it never hides a building from a tap.
        /// </summary>
        static Node AddFigure(Node item, string address, int number, Vector3 scale)
        {
            // If no figure can be made, an empty node takes its place, so the item can still move,
            // sort and dispose as usual.
            var figure = Extensions.InstantiateGameobject(string.Format(address, number)) ?? new Node("nobody");
            figure.SetParent(item, keepPose: false);
            figure.SetLayerBelow(item.Layer);
            figure.LocalScale = scale;
            foreach (var shape in figure.GetAllBelow<TouchShape>(inactiveToo: true)) shape.Enabled = false;
            return figure;
        }
    }
}
