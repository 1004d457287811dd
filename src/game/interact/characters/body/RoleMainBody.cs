/*
 * Gives a character its trunk: the sprites that make it up, the garment over them and the soles
 * seen when it sits. The constructor of RoleMainBody finds the garment and then lets InitBody
 * collect the trunk's sprites, a step that derived trunks can replace. ReOrder then numbers the
 * trunk and its garment from back to front.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>
    /// Soles leaves out each name whose node or sprite is missing, so the array may be shorter than
    /// SoleNames and an index alone does not tell the side.
    /// </summary>
    public abstract class AbsMainBody(AbsRoleBody body, EBodyDirection dir, Node root) : RoleBodyPartBase(body, dir, root), IBodyMain
    {
        /// <summary>The trunk with what grows on it, such as a tail.</summary>
        public List<Sprite> BodyParts { get; } = [];

        /// <summary>The left and the right one; none for a figure that never sits.</summary>
        public Sole[] Soles { get; } =
            [.. SoleNames.Select(name => root.Find(name)?.Get<Sprite>()).OfType<Sprite>().Select(sole => new Sole(sole))];

        public virtual Material? MatBody { get; protected set; }

        public Sprite? ClothesRender { get; protected set; }

        public override EBodyPart BodyType => EBodyPart.Body;

        public virtual TazuRenderOrder RenderOrder { get; set; }

        public virtual float OrderCondition() => 0;

        public abstract void ReOrder(int baseOrder, bool ifSaveOrder);
    }

    public class RoleMainBody : AbsMainBody
    {
        public RoleMainBody(AbsRoleBody body, EBodyDirection dir, Node root) : base(body, dir, root)
        {
            ClothesRender = PictureAt($"{NODE_SPUNIT_NAME}/{NODE_CLOTHES_NAME}");
            MatBody = ClothesRender?.Material;
            InitBody();
        }

        protected virtual void InitBody()
        {
            // Looks at direct children only; those without a sprite are passed over. The garment
            // hangs below the unit node, so it does not get into BodyParts.
            foreach (var child in BodyRoot.Children)
            {
                if (child.Get<Sprite>() is not { } part) continue;
                BodyParts.Add(part);
                if (child.Name == NODE_SPUNIT_NAME) BodyPartRenderer = part;
            }
        }

        public override void ReOrder(int baseOrder, bool ifSaveOrder)
        {
            var order = baseOrder + 1;
            // The right side of a null-conditional assignment runs only if the target exists, so a
            // missing sprite uses up no number. With a base of 10, trunk and garment get 12 and 13
            // and the range is 11 to 13; without a trunk sprite the garment gets 12 and the range
            // ends there.
            BodyPartRenderer?.Order = ++order;
            ClothesRender?.Order = ++order;
            if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, order);
        }
    }
}
