/*
 * Maps the number of a tapped area to an event text, through one small logger object for each kind
 * of scene. The module's constructor builds the loggers and keys them by scene id; the module's
 * own TriggerSceneAreaTimes picks one, or the default for other scenes, and passes the tap on. A
 * logger either formats the text itself or calls one of the module's event methods. Both ways end
 * in LogEvent, which drops taps until the module is ready.
 */
using QuorrinWorld.Data;

namespace QuorrinWorld;

// Turns a tap on a numbered area of a scene into that area's event.
public sealed partial class AnalyticsModule
{
    /// <summary>
    /// These values are not scene ids: the constructor registers the loggers under 36, 28, 40 and
    /// 41, with -1 for the default.
    /// </summary>
    public enum ETriggerSceneType
    {
        [TriggerType(typeof(Default_TriggerSceneAction))]
        Default = 0,

        [TriggerType(typeof(SportsMeeting_TriggerSceneAction))]
        SportsMeeting = 1,

        [TriggerType(typeof(Lawn_TriggerSceneAction))]
        Lawn = 2,

        [TriggerType(typeof(Apartment1_TriggerSceneAction))]
        Apartment1 = 3,

        [TriggerType(typeof(Apartment2_TriggerSceneAction))]
        Apartment2 = 4,
    }

    /// <summary>On an <see cref="ETriggerSceneType"/>: the class of its logger.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class TriggerTypeAttribute(Type triggerType) : Attribute
    {
        public Type TriggerType { get; } = triggerType;
    }

    public interface ITriggerSceneAreaAction
    {
        /// <param name="areaId">Counted from 1.</param>
        void TriggerSceneAreaTimes(tazuSceneItem sceneCfg, int areaId);
    }

    /// <summary>Base of the area loggers.</summary>
    public abstract class AbsTriggerSceneAreaAction : ITriggerSceneAreaAction, IDisposable
    {
        public virtual void TriggerSceneAreaTimes(tazuSceneItem sceneCfg, int areaId) { }

        public virtual void Dispose() { }
    }

    /// <summary>Names the event after the scene and the area's number.</summary>
    public sealed class Default_TriggerSceneAction(AnalyticsModule counts) : AbsTriggerSceneAreaAction
    {
        /// <summary>
        /// In a scene named Park, area 3 gives "Park区域3的点击次数". The number is not checked, so area 0
        /// would be logged too.
        /// </summary>
        public override void TriggerSceneAreaTimes(tazuSceneItem sceneCfg, int areaId) =>
            counts.LogEvent(string.Format(SCENE_TRIGGER_AREA_EVENT, sceneCfg.sceneName, areaId));
    }

    /// <summary>Has an event of its own for each of the first areas, and ignores the others.</summary>
    public abstract class NamedAreasAction(params Action[] TriggerArray) : AbsTriggerSceneAreaAction
    {
        /// <summary>
        /// Areas count from 1 and the array from 0, so area 1 calls the first action.
        /// ElementAtOrDefault gives null for an index outside the array, so area 0, or area 5 of
        /// four, logs nothing instead of throwing.
        /// </summary>
        public override void TriggerSceneAreaTimes(tazuSceneItem sceneCfg, int areaId) =>
            TriggerArray.ElementAtOrDefault(areaId - 1)?.Invoke();
    }

    public sealed class Lawn_TriggerSceneAction(AnalyticsModule counts) : NamedAreasAction(counts.Lawn_TriggerDIYFoodTableTimes);

    /// <summary>
    /// The position is the area number: area 3 is the baseball ground. Reordering these arguments
    /// would count taps under another area's event.
    /// </summary>
    public sealed class SportsMeeting_TriggerSceneAction(AnalyticsModule counts) : NamedAreasAction(
        counts.SportsMeeting_FootballGroundClickTimes,
        counts.SportsMeeting_RewardPlatformClickTimes,
        counts.SportsMeeting_BaseballGroundClickTimes,
        counts.SportsMeeting_BasketballGroundClickTimes);

    public sealed class Apartment1_TriggerSceneAction(AnalyticsModule counts) : NamedAreasAction(
        counts.ApartmentBopuGuizi,
        counts.ApartmentBopuBingxiang,
        counts.ApartmentBopuZaoTai,
        counts.ApartmentStair1,
        counts.ApartmentInsYigui,
        counts.ApartmentInsZaotai,
        counts.ApartmentInsBingxiang);

    public sealed class Apartment2_TriggerSceneAction(AnalyticsModule counts) : NamedAreasAction(
        counts.ApartmentGongzhuYigui,
        counts.ApartmentGongzhuHuazhuang,
        counts.ApartmentStair2,
        counts.ApartmentBingXueBingxiang,
        counts.ApartmentBingxueZaoTai,
        counts.ApartmentBingxueYijia,
        counts.ApartmentBingxueLinyu);
}
