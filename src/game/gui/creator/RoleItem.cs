using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>A slot of the carousel: a plate with a character on it, or with a placeholder and a button that makes one.</summary>
    public sealed class RoleItem(UICreateRole window, int saveInd) : IDisposable
    {
        public const string MOVEUP_PLATE_NAME = "moveup", UP_PLATE_NAME = "up", MOVEDOWN_PLATE_NAME = "movedown", DOWN_PLATE_NAME = "down";
        public const string IDLE_ADD_NAME = "idle", SHOW_ADD_NAME = "show", HIDE_ADD_NAME = "hide", HIDDEN_ADD_NAME = "hidden";

        [Sound] const int TapSound = 2303;

        Listeners? listeners;
        Node rts_cover = null!, rts_add = null!, rts_fakeroleimg = null!, go_light = null!;
        Animator amt_add = null!;
        string plateState = "", addState = "";

        /// <summary>The slot in the middle of the screen; null until the carousel has started.</summary>
        public static RoleItem? CurCenter { get; internal set; }

        /// <summary>Answers whether the carousel is at rest, so that the centred slot may be opened.</summary>
        public static Func<bool>? AddOuterClickValidate { get; internal set; }

        /// <summary>Answers whether the carousel may be dragged: not while a character is being removed.</summary>
        public static Func<bool>? DragScrollRectValidate { get; internal set; }

        public UICreateRole Window => window;

        public DRoleChange RoleChange => window.RoleChange;

        /// <summary>The save index of the slot's character, or <see cref="RoleEdit.Nobody"/>.</summary>
        public int saveInd { get; internal set; } = saveInd;

        public Node Obj { get; internal set; } = null!;

        /// <summary>The slot's place in the carousel, from 0.</summary>
        public int index { get; internal set; }

        public RoleEdit roleEdit { get; private set; } = null!;

        public bool HasCharacter => roleEdit.HumanIns != null;

        internal Animator amt_plate { get; private set; } = null!;

        internal RectTransform rts_item => Obj.Get<RectTransform>()!;

        /// <summary>The point of the plate on which the character stands.</summary>
        internal Node rts_rolepos { get; private set; } = null!;

        public string PlateState
        {
            get => plateState;
            set
            {
                if (value != plateState) Switch(amt_plate, ref plateState, value);
            }
        }

        public string AddState
        {
            get => addState;
            set
            {
                if (value != amt_add.State || value != addState) Switch(amt_add, ref addState, value);
            }
        }

        public void Init()
        {
            amt_plate = Obj.Get<Animator>()!;
            amt_plate.SetTrigger(DOWN_PLATE_NAME);
            plateState = MOVEDOWN_PLATE_NAME;
            rts_rolepos = Obj.Find("root/platemask/plate/rolepos")!;
            rts_cover = Obj.Find("cover")!;
            rts_fakeroleimg = rts_cover.Find("roleimg")!;
            rts_add = rts_cover.Find("add")!;
            amt_add = rts_add.Get<Animator>()!;
            go_light = Obj.Find("light")!;
            go_light.Active = false;
            AddState = HIDDEN_ADD_NAME;

            // Drags are not taken here, so they reach the carousel around the slot, and are no taps.
            rts_add.Get<Button>()!.Clicked += BtnAddHandle;
            UUIEventMultListener.Get(Obj, ifPlayCommonAudio: false).OnClick = OnClickRoleHandle;
        }

        public void AddEvent()
        {
            var hooks = World.Current.LateTick;    // after the clips, or the character would ride a tick behind its plate
            hooks.Add(UpdateHandle);
            listeners = new Listeners(this);
            listeners.AtEnd(() => hooks.Remove(UpdateHandle));
            listeners.On(Events.CENTER_TO_TARGET_FINISH, CenterToTargetFinishHandle);
            listeners.On(Events.REMOVE_ROLE, RemoveRoleHandle);
        }

        public void RemoveEvent() => listeners?.End();

        public void LoadData()
        {
            var choices = CreatedRoleUnitData.CreatedRoleGenDict.GetValueOrDefault(saveInd);
            roleEdit = new RoleEdit(saveInd, rts_cover.Find("role")!, choices, this);
            roleEdit.Init();
            rts_fakeroleimg.Active = !HasCharacter;
        }

        public void Dispose()
        {
            RemoveEvent();
            roleEdit.Dispose();
        }

        void UpdateHandle()
        {
            var place = rts_cover.Parent!.PointToLocal(rts_rolepos.ToWorld.Translation);
            if (Vector2.Distance(place, rts_cover.LocalPosition.AsVector2()) > 0.05f) rts_cover.LocalPosition = new Vector3(place, 0);
        }

        void OnClickRoleHandle(Node cell)
        {
            var isCentred = this == CurCenter;
            if (isCentred && AddOuterClickValidate?.Invoke() != true) return;
            Extensions.PlaySound(TapSound);
            (isCentred ? Events.CLICK_ADD_ROLE_BTN : Events.CENTER_TO_TARGET_ROLE).Send(index);
        }

        void BtnAddHandle()
        {
            if (amt_add.State == IDLE_ADD_NAME && AddOuterClickValidate?.Invoke() == true) Events.CLICK_ADD_ROLE_BTN.Send(index);
        }

        void CenterToTargetFinishHandle()
        {
            if (this != CurCenter) return;
            if (!HasCharacter) AddState = SHOW_ADD_NAME;
            go_light.Active = true;
            PlateState = MOVEUP_PLATE_NAME;
        }

        /// <summary>The slot is no longer the centred one.</summary>
        public void ResetItemState()
        {
            if (addState is not (HIDE_ADD_NAME or HIDDEN_ADD_NAME)) AddState = HIDE_ADD_NAME;
            PlateState = MOVEDOWN_PLATE_NAME;
            go_light.Active = false;
        }

        /// <summary>The slot is being opened; an empty one gets its character now.</summary>
        public void FocusToItemHandle()
        {
            rts_fakeroleimg.Active = false;
            AddState = HIDDEN_ADD_NAME;
            rts_add.Active = false;
            roleEdit.Focus();
        }

        void RemoveRoleHandle()
        {
            if (this != CurCenter) return;
            roleEdit.ClearCurRoledata();
            saveInd = RoleEdit.Nobody;
            Events.SAVE_CREATE_ROLE_DATA.Send();
            rts_fakeroleimg.Active = rts_add.Active = true;
        }
    }
}
