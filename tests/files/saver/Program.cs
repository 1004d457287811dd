using System.Text;
using QuorrinWorld.Engine;

// Saves one set after another, each a little different from the last, until somebody kills it.
// Tells after each save which one is safe.
var files = new UserFiles(args[0]);
for (var number = int.Parse(args[1]); ; number++)
{
    var set = new Dictionary<string, byte[]?>();
    for (var i = 0; i < 6; i++) set[$"scene{i % 2}/{i}.dat"] = Encoding.UTF8.GetBytes($"{number} " + new string('x', number * 977 % 20000));
    set[$"only{number % 3}"] = Encoding.UTF8.GetBytes($"{number} ");
    set[$"only{(number + 2) % 3}"] = null;
    if (!files.Save(set)) return 1;
    Console.WriteLine(number);
}
