using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>A plain list of all scenes; a tap on one leads there.</summary>
public sealed class UISelectScene : UIBase
{
    BaseAdapter ba_scene = null!;

    public override UIPanelID WindowID => UIPanelID.SelectScene;

    public override void OnInit()
    {
        ba_scene = Node.GetBelow<BaseAdapter>(inactiveToo: true)!;
        ba_scene.callback = ShowScene;
    }

    public override void OnShow(object[] args)
    {
        base.OnShow(args);
        ba_scene.Init(DataManager.Instance.p_tazuScene?.Dict.Values.ToArray(), AdapterReloadType.Clear);
    }

    void ShowScene(Node view, object item, int position)
    {
        var scene = (tazuSceneItem)item;
        view.GetBelow<Label>(inactiveToo: true)!.Text = scene.sceneName;
        view.Get<Button>()!.Clicked += () => UILoading.EnterScene(scene.id, WindowID);
    }
}
