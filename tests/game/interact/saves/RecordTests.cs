using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class RecordTests : PlayTest
{
    /// <summary>The arguments of a record's constructor must be called like what is written down of it.</summary>
    [Fact]
    public void What_any_behaviour_remembers_can_be_read_again()
    {
        Open();
        foreach (var kind in NamedClasses.Implementing(typeof(ITazuDirty)))
        {
            var record = (ITazuDirty)Activator.CreateInstance(kind, 2006001)!;
            Assert.IsType(kind, SaveJson.Read<ITazuDirty>(SaveJson.Write(record), kind.Name));
        }
    }

    /// <summary>Members of generic base classes are included: the serialiser by itself lets a null into those.</summary>
    [Fact]
    public void No_record_is_read_with_null_for_a_list_that_it_needs()
    {
        foreach (var kind in NamedClasses.Implementing(typeof(ITazuDirty)))
        {
            var record = (ITazuDirty)Activator.CreateInstance(kind, 2006001)!;
            var text = SaveJson.Write(record);
            var nulled = text.Replace("[]", "null").Replace("{}", "null");
            if (nulled != text) Assert.Throws<InvalidDataException>(() => SaveJson.Read<ITazuDirty>(nulled, kind.Name));
        }
    }

    /// <summary>A public property that is worked out from others would be computed and written at every save.</summary>
    [Fact]
    public void Nothing_that_can_be_worked_out_is_written_down()
    {
        string[] ofAll = [nameof(ITazuDirty.DirtyType), nameof(AbsTazuDirty.BehaviourID)];
        var computed = from kind in NamedClasses.Implementing(typeof(ITazuDirty))
                       from member in SaveJson.Options.GetTypeInfo(kind).Properties
                       where member is { Get: not null, Set: null } && !ofAll.Contains(member.Name)
                       select $"{kind.Name}.{member.Name}";
        Assert.Empty(computed);
    }
}
