using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sky in which the stone cat can turn the moon red. A tap on the red moon, too, brings the day.</summary>
[Needs(BloodPath), Needs<Sprite>(BloodPath), Needs<TouchShape>(BloodPath)]
public sealed class Halloween_Sunmoon_CB(ITazuUnit inner, int behaviourId) : ChangeSunMoon_CB(inner, behaviourId)
{
    const string BloodPath = "root/blood";

    /// <summary>The sky travels no further to the right.</summary>
    const float RightEnd = 25;

    Node blood = null!;
    TouchShape col_blood = null!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        blood = Find(BloodPath);
        col_blood = blood.Get<TouchShape>()!;
        blood.Active = false;
        On(Events.SHOW_BLOODMOON, ShowBloodMoon);
    }

    protected override bool IsBody(TouchShape? shape) => base.IsBody(shape) || (shape != null && shape == col_blood);

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        blood.Get<Sprite>()!.Order = baseOrder + 1;
    }

    void ShowBloodMoon(bool isRed)
    {
        if (DayType != EDayTimeType.Day) (Moon.Active, blood.Active) = (!isRed, isRed);
    }

    protected override void ChangeDayTime(EDayTimeType target)
    {
        base.ChangeDayTime(target);
        if (target == EDayTimeType.Day)
        {
            if (blood.Active) Send(Events.SHOW_BLOODMOON, false);
            (Moon.Active, blood.Active) = (true, false);
        }
        Send(Events.HIDDEN_STATUE_LIGHR, target != EDayTimeType.Day);
    }

    protected override void RedirectRootPosition(Vector3 position) =>
        base.RedirectRootPosition(position with { X = Math.Min(position.X, RightEnd) });
}
