using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The x-ray machine: a tap scans, and if somebody lies on the bed, all screens show the picture.</summary>
[Needs("db"), Needs<Armature>("db")]
public sealed class CTMachineCtrl_CB(ITazuUnit inner, int behaviourId) : ShowAnimalImg_CB(inner, behaviourId)
{
    public const string IDLE_ANIM_NAME = "hd", CHECK_ANIM_NAME = "dj";

    [Sound] const int Scanning = 1721;

    Armature dbAnim = null!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        dbAnim = Find("db").Get<Armature>()!;
        dbAnim.Completed += OnAnimStateHandler;
        dbAnim.Play(IDLE_ANIM_NAME);
        OnTap(Scan);
    }

    void Scan()
    {
        if (dbAnim.LastClip == CHECK_ANIM_NAME) return;
        dbAnim.Play(CHECK_ANIM_NAME, times: 1);
        PlaySound(Scanning);
    }

    void OnAnimStateHandler(string clip)
    {
        if (clip != CHECK_ANIM_NAME) return;
        if (IfAnimalSet) Send(Events.SHOW_ANIMAL_CT_IMAGE);
        dbAnim.Play(IDLE_ANIM_NAME);
    }
}
