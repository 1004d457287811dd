namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>Gives a banner its kind of buttons and its lists of parts.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class HumanBannerAttribute(ESubBtnsType subtype, int idmin, int idmax) : Attribute
    {
        public ESubBtnsType SubType => subtype;

        /// <summary>The first and the last <see cref="EBannerDetailType"/> of the banner.</summary>
        public DKValue<int, int> RoleBannerIdRange => new(idmin, idmax);
    }

    /// <summary>Names the class that applies a banner's choices to a character.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class BannerSelectAttribute(Type type) : Attribute
    {
        public Type banselType => type;
    }

    /// <summary>Names the class that lists a banner's colours.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class BannerColorAttribute(Type type) : Attribute
    {
        public Type ColorType => type;
    }

    /// <summary>Marks a banner whose choice is a part of the body, and no unit that is worn.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class NotWearTypeAttribute : Attribute;

    /// <summary>Names the class of a kind of buttons.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class SubBtnsAttribute(Type type) : Attribute
    {
        public Type type { get; } = type;
    }

    /// <summary>Names the class that builds a list of parts.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class BannerDetailAttribute(Type type) : Attribute
    {
        public Type type { get; } = type;
    }

    /// <summary>Makes an object of a class that one of these attributes names.</summary>
    static T Make<T>(Type named, params object[] arguments) => (T)Activator.CreateInstance(named, arguments)!;
}
