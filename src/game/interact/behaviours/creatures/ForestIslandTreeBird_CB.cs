using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bird that sings when it is tapped. Its touch shape follows its beak.</summary>
[Needs(Bird), Needs<Armature>(Bird), Needs<TouchShape>]
public sealed class ForestIslandTreeBird_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string HD_ANIM_NAME = "hd", DJ_ANIM_NAME = "dj";

    const string Bird = "fisland_treebird", Beak = "zui";

    [Sound] const int Song = 1112;

    Armature dbbird = null!;

    public override void InitBehaviour()
    {
        dbbird = Find(Bird).Get<Armature>()!;
        dbbird.Completed += clip =>
        {
            if (clip == DJ_ANIM_NAME) dbbird.Play(HD_ANIM_NAME);
        };
        dbbird.Play(HD_ANIM_NAME);

        var (collider, zuibone) = (Find<TouchShape>().Node, FindBone(Beak));
        EachLateTick(() => collider.Position = zuibone.Position);
        OnTap(Sing);
    }

    void Sing()
    {
        if (dbbird.LastClip == DJ_ANIM_NAME) return;
        PlaySound(Song);
        dbbird.Play(DJ_ANIM_NAME, times: 1);
    }
}
