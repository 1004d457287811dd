using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>A one-time notice on Chinese systems about children's data. Refusing leads to a second page; refusing that one quits.</summary>
public sealed class TeenagersProtection : Panel
{
    public const string TEENAGER_KEY = "drovo_teenager_protection";

    const string Address = "cp/teenagers";

    /// <summary>An accepted tap locks both buttons for so many seconds.</summary>
    const float LockSeconds = 1;

    static TeenagersProtection? instance;

    int step;
    Action? completeCB;
    bool clickable;
    float time;

    /// <summary>The notice is instantiated when it is first asked for, so a launch that never shows it doesn't load it.</summary>
    public static TeenagersProtection Instance => instance
        ?? Overlay.Place<TeenagersProtection>(Address, CPManager.Instance.Node)
        ?? throw new InvalidOperationException($"there is no {Address}");

    static string LINK => WebAddresses.On(WebAddresses.ChildrenPrivacySite, "/children-privacy.html");

    Node content => Part("content");

    Button btnNo => Part<Button>("content/btn_no");

    Button btnYes => Part<Button>("content/btn_yes");

    Button btnLink => Part<Button>("content/btn_link");

    Image txtContent => Part<Image>("content/page");

    Picture? txt2 => Part<Image>("page2").Picture;

    /// <summary>Calls back when the notice has been agreed to, or at once where it is not needed.</summary>
    public void Show(Action? completeCallback)
    {
        step = 1;
        if (!CPNSData.IsZh || World.Preferences.Int(TEENAGER_KEY) == 1)
        {
            completeCallback?.Invoke();
            return;
        }
        completeCB = completeCallback;
        content.Active = true;
        clickable = true;
    }

    public void GoNext()
    {
        World.Preferences.Set(TEENAGER_KEY, 1);
        content.Active = false;
        completeCB?.Invoke();
    }

    protected override void OnAdded() => instance = this;

    protected override void Start()
    {
        btnLink.Interactable = false;
        (clickable, time) = (true, 0);
        OnClick(btnLink, () => Links.OpenOrShowCorner(LINK));
        OnClick(btnNo, () => Accept(Refuse));
        OnClick(btnYes, () => Accept(GoNext));
    }

    protected override void Tick()
    {
        if (clickable) return;
        time += World.Clock.Delta;
        if (time >= LockSeconds) (clickable, time) = (true, 0);
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }

    void Accept(Action tap)
    {
        if (!clickable) return;
        clickable = false;
        tap();
    }

    void Refuse()
    {
        if (step == 2)
        {
            World.Quit();
            return;
        }
        step = 2;
        txtContent.Picture = txt2;
        txtContent.SetNativeSize();
        btnLink.Interactable = true;
    }
}
