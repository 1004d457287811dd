namespace QuorrinWorld.Interact;

/// <summary>Something that takes up a range of sorting orders.</summary>
public interface ITazuSorter
{
    TazuRenderOrder RenderOrder { get; set; }

    /// <summary>Gives everything it draws consecutive orders above <paramref name="baseOrder"/>.</summary>
    /// <param name="ifSaveOrder">Whether the range becomes its <see cref="RenderOrder"/>.</param>
    void ReOrder(int baseOrder, bool ifSaveOrder);

    /// <summary>Where it stands among others: the lowest is drawn first.</summary>
    float OrderCondition();
}
