using QuorrinWorld.Tests.Interact;

namespace QuorrinWorld.Tests;

/// <summary>What some tests run in a process of its own, so that they can end it suddenly.</summary>
static class Program
{
    static void Main(string[] words)
    {
        if (words is ["sets", var files, var first]) UserFilesTests.SaveSets(files, int.Parse(first));
        if (words is ["evenings", var folder]) new EveningTests(folder).PlayOn();
    }
}
