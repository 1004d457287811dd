using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>The row of the colour of a hair or a beard.</summary>
    static int ColorIdOf(AbsRoleWear wear) => int.Parse(wear.WearCfg.roleNodes[0], CultureInfo.InvariantCulture);

    /// <summary>Hair in its row's colour. From its third entry on, the shape's <c>roleNodes</c> lists the sprites that take it.</summary>
    public class WearView_Hair(AbsRoleWear wearIns) : WearView_Head(wearIns)
    {
        public const string TATOO_ENABLED_PROP = TABOO_ENABLED_PROP, TATOO_MASK_PROP = TABOO_TEX_PROP;
        public const string TAR_COLOR_PROP = SKIN_COLOR_PROP, MAIN_TEX_PROP = MaterialSettings.Texture;

        /// <summary>The kinds of hair. Both are treated alike so far.</summary>
        public enum EnumHairType
        {
            [HairType(typeof(HairWearView_WithColor), typeof(UICreateRole.HairBannerSelect.HairTypeImpl_WithColor))]
            WithColor = 1,

            [HairType(typeof(HairWearView_WithColor), typeof(UICreateRole.HairBannerSelect.HairTypeImpl_WithColor))]
            NoColor = 2,
        }

        public interface IHairTypeView : IDisposable
        {
            EnumHairType HairType { get; }

            void ChangeHairColorHandle();
        }

        protected override void GenNewSpExtraHandle(int index, Sprite node)
        {
            var isListed = WearIns.BaseInfoCfg.roleNodes.Skip(2).Contains($"{index}");
            if (isListed && Dyes.Of(ColorIdOf(WearIns)) is { } color) ChangeSpColor(node, color);
        }

        protected virtual void ChangeSpColor(Sprite node, Color color) => node.Overrides.SetDye(color);

        /// <summary>Names the class that shows a kind of hair, and the one by which the creator puts it on.</summary>
        [AttributeUsage(AttributeTargets.Field)]
        public sealed class HairTypeAttribute(Type wearViewType, Type bannerSelectType) : Attribute
        {
            public readonly Type wearViewType = wearViewType, bannerSelectType = bannerSelectType;
        }

        /// <summary>Base of what one kind of hair adds to the view.</summary>
        public abstract class AbsHairTypeViewImpl(WearView_Hair view) : IHairTypeView
        {
            public WearView_Hair Wearview => view;

            public abstract EnumHairType HairType { get; }

            public virtual void ChangeHairColorHandle() { }

            public virtual void Dispose() { }
        }

        /// <summary>Adds nothing: each colour is a unit of its own, which is dyed when it is built.</summary>
        public sealed class HairWearView_WithColor(WearView_Hair view) : AbsHairTypeViewImpl(view)
        {
            public override EnumHairType HairType => EnumHairType.WithColor;
        }
    }

    /// <summary>Hair is worn like a hat, but no finger pulls it off.</summary>
    public class RoleWearView_Hair(AbsRoleWear wearIns) : RoleWearView_Head(wearIns)
    {
        protected override Vector3 GetWearRolePos() => Extensions.String2Vec3(WearIns.BaseInfoCfg.roleNodes[1]);

        public override bool CanRemoveWearFromRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType)
        {
            maxsortType = default;
            return false;
        }
    }
}
