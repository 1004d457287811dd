namespace QuorrinWorld;

/// <summary>On a <see cref="UIPanelID"/>: the window's class and the address of its template.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UIPanelInfoAttribute(Type panelType, string address) : Attribute
{
    public Type panelType { get; } = panelType;
    public string Address { get; } = address;
}

/// <summary>On a <see cref="UIPanelID"/>: the window's layer.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UIPanelPriorAttribute(UIPanelPriorType priorType = UIPanelPriorType.Normal) : Attribute
{
    public UIPanelPriorType PriorType { get; } = priorType;
}
