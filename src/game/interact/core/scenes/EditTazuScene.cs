using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A room that a child can furnish. Opens the guide window until the profile says that the guide was shown.</summary>
public class EditTazuScene(Node root, tazuSceneItem row) : AbsTazuScene(root, row), IEditScene
{
    bool _inEditMode;

    public override ETazuSceneType SceneType => ETazuSceneType.Edit;

    public bool InEditMode
    {
        get => _inEditMode;
        set
        {
            if (value != _inEditMode) ChangeEditMode(value);
        }
    }

    public virtual void ChangeEditMode(bool val)
    {
        _inEditMode = val;
        Events.CHANGE_EDIT_SCENE_EDIT_MODE.Send(this);
        Events.CHANGE_EDIT_SCENE_MODE_FINISH.Send(this);
    }

    public override void AddEvent()
    {
        base.AddEvent();
        Listeners.On(Events.ON_SCENE_LOAD_FINISH, OnScenLoadedHandle);
    }

    void OnScenLoadedHandle(int sceneId)
    {
        if (sceneId == TazuSceneCfg.id && !PlayerManager.Instance.playerData.IfEditSceneGuide)
            GameCore.Modules.GuiModule.ShowPanel(UIPanelID.EditSceneGuide);
    }
}
