namespace QuorrinWorld.Engine;

/// <summary>A slider that shows and sets the position of a scroll view. The handle's length is the visible part of the content.</summary>
public sealed class Scrollbar : Slider
{
    string viewName = "";
    bool isFollowing;

    /// <summary>The view that the bar belongs to. In content: <c>of=name</c>, a sibling of the bar.</summary>
    public ScrollView? View
    {
        get => field ?? (viewName.Length > 0 ? Node.Parent?.Find(viewName)?.Get<ScrollView>() : null);
        set;
    }

    protected override float HandleShare =>
        Node != null && View is { Viewport: { } seen, Content: { } all } && all.Size[Axis] > seen.Size[Axis]
            ? seen.Size[Axis] / all.Size[Axis]
            : 1;

    public override void Read(Settings settings)
    {
        IsUpright = settings.Has("upright");
        viewName = settings.Text("of");
    }

    protected override void OnAdded() => Changed += Scroll;

    protected override void OnLive() => World.LateTick.Add(FollowView);

    protected override void OnRest()
    {
        base.OnRest();
        World.LateTick.Remove(FollowView);
    }

    void Scroll(float value)
    {
        if (isFollowing || View is not { } view) return;
        var position = view.NormalizedPosition;
        position[Axis] = value;
        view.NormalizedPosition = position;
    }

    /// <summary>Takes the view's position without writing it back, which would stop the view's glide.</summary>
    void FollowView()
    {
        if (View is not { } view) return;
        isFollowing = true;
        Value = view.NormalizedPosition[Axis];
        isFollowing = false;
    }
}
