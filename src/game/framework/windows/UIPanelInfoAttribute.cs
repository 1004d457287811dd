namespace QuorrinWorld;

/// <summary>Says what stands behind a <see cref="UIPanelID"/>: its class, its template and how it stands to the others.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UIPanelInfoAttribute(Type panelType, string address, UIPanelPriorType priorType = UIPanelPriorType.Normal) : Attribute
{
    public Type PanelType { get; } = panelType;
    public string Address { get; } = address;
    public UIPanelPriorType PriorType { get; } = priorType;
}
