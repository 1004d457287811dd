using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A dream bubble: after each round of its clip the four foods in it move on by one, and a chance one comes in.</summary>
[Needs<Armature>("/")]
public sealed class Farm_Wenhao_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Dreaming = "hd";

    static readonly string[] SlotNames = ["shiwu", "shiwu1", "shiwu2", "shiwu3"];

    readonly int[] asd = new int[SlotNames.Length];

    Armature armatureComponent = null!;
    Slot[] shiwu = [];
    int foods;

    public override void InitBehaviour()
    {
        armatureComponent = Find<Armature>();
        shiwu = Array.ConvertAll(SlotNames, name => armatureComponent.Slot(FindBone(name).Name)!);
        foods = shiwu[0].Looks.Count;
        armatureComponent.Completed += OnEnd;
        armatureComponent.Play(Dreaming, times: 1);
    }

    void OnEnd(string clip)
    {
        Array.Copy(asd, 0, asd, 1, asd.Length - 1);
        asd[0] = World.Current.Random.Next(foods);
        armatureComponent.Play(Dreaming, times: 1);
        for (var i = 0; i < shiwu.Length; i++) shiwu[i].Index = asd[i];
    }
}
