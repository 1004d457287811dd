namespace QuorrinWorld.Interact;

/// <summary>Something that takes up a range of draw orders.</summary>
public interface ITazuSorter
{
    TazuRenderOrder RenderOrder { get; set; }

    /// <summary>Gives all its renderers consecutive draw orders above <paramref name="baseOrder"/>.</summary>
    /// <param name="ifSaveOrder">Whether the range is stored as <see cref="RenderOrder"/>.</param>
    void ReOrder(int baseOrder, bool ifSaveOrder);

    /// <summary>The key by which the scene sorts its units: the lowest is drawn first.</summary>
    float OrderCondition();
}
