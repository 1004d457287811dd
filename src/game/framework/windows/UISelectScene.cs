/*
 * Fills a list from the scene table and enters the tapped scene through UILoading. LoadWinData
 * wraps the rows in SceneItems and hands them to the adapter, whose callback lets an item bind
 * itself to its view; a tap on that view then starts the change of scene.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>A plain list of all scenes; a tap on one enters it.</summary>
public sealed class UISelectScene : UIBase
{
    readonly List<SceneItem> Scenes = [];
    BaseAdapter ba_scene = null!;

    public override UIPanelID WindowID => UIPanelID.SelectScene;

    protected override void InitUI()
    {
        ba_scene = Node.GetBelow<BaseAdapter>(inactiveToo: true)!;
        ba_scene.callback = SceneItemDVCallback;
    }

    protected override void LoadWinData(object[] args)
    {
        Scenes.ContainerClear();
        // Without a scene table the list stays empty.
        Scenes.AddRange(DataManager.Instance.p_tazuScene?.Dict.Values.Select(row => new SceneItem(row)) ?? []);
        ba_scene.Init(Scenes, AdapterReloadType.Clear);
    }

    public override void OnClose()
    {
        Scenes.ContainerClear();
        base.OnClose();
    }

    static void SceneItemDVCallback(Node view, object item, int position) => ((SceneItem)item).Init(view);

    /// <summary>One entry of the list.</summary>
    public sealed class SceneItem(tazuSceneItem row) : IDisposable
    {
        public int sceneId => row.id;
        public tazuSceneItem sceneCfg => row;
        public Node? Obj { get; private set; }

        public void Init(Node view)
        {
            Obj = view;
            view.GetBelow<Label>(inactiveToo: true)!.Text = sceneCfg.sceneName;
            // The window's id goes along so that UILoading closes it once the scene has loaded,
            // not at the tap.
            view.Get<Button>()!.Clicked += () => UILoading.EnterScene(sceneId, UIPanelID.SelectScene);
        }

        /// <summary>
        /// Obj is null until Init has bound a view.
        /// </summary>
        public void Dispose() => Obj?.Destroy();
    }
}
