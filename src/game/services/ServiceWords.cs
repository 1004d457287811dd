/*
 * Binds each word that a tree may write to the component type it stands for, so that a line such
 * as "button usercentre" puts a TazuUCBtn beside the button. The words are a contract with the
 * trees: changing one here means changing it in each tree that uses it, while a class can be
 * renamed freely.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The words by which trees ask for the components of the services.</summary>
static class ServiceWords
{
    /// <summary>
    /// Has to run before a tree that uses one of these words is built.
    /// </summary>
    public static void Add()
    {
        ComponentRegistry.Add<AlertWindow>("alert");
        ComponentRegistry.Add<Toast>("toast");
        ComponentRegistry.Add<TazuUCBtn>("usercentre");
        ComponentRegistry.Add<TazuCityManager>("sharing");
        ComponentRegistry.Add<TzNotificationTest>("notificationtest");
        ComponentRegistry.Add<Christmas_Analytics>("christmascounts");
        // The word can carry settings, as in "cinemacounts area=clothes".
        ComponentRegistry.Add<Cinema_Analytics>("cinemacounts");
        ComponentRegistry.Add<Express_Analytics>("expresscounts");
        ComponentRegistry.Add<Lawn_Analytics>("lawncounts");
        ComponentRegistry.Add<ParentVerify>("parentverify");
        ComponentRegistry.Add<ForParents>("forparents");
        ComponentRegistry.Add<SettingUI>("settingsmenu");
        ComponentRegistry.Add<TeenagersProtection>("teenagers");
        ComponentRegistry.Add<CPStartPage>("cpstartpage");
        ComponentRegistry.Add<CPDetail>("cpdetail");
        ComponentRegistry.Add<CPItem>("cpitem");
        ComponentRegistry.Add<CPDemo>("cpdemo");
        ComponentRegistry.Add<LoadingCP>("loadingcp");
        ComponentRegistry.Add<LoadingCpItemView>("loadingcpitem");
        ComponentRegistry.Add<ZhText>("zh");
        ComponentRegistry.Add<Paragraph>("paragraph");
        ComponentRegistry.Add<ZhOnly>("zhonly");
        ComponentRegistry.Add<ExLocale>("exlocale");
        ComponentRegistry.Add<LinkButton>("linkbutton");
    }
}
