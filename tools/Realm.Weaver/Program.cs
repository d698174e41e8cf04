using Realm.Weaver;

// realm-weaver ASSEMBLY OUTPUT REFERENCES [--report]
//   REFERENCES  a text file with the path of one referenced assembly a line
//   --report    names every method that stays without a slot, and why
if (args.Length < 3)
{
    Console.Error.WriteLine("weaver : error WEAVE002: expected ASSEMBLY OUTPUT REFERENCES [--report]");
    return 2;
}
try
{
    // Written elsewhere first: whatever stops the weaver halfway, no half file stands where the build looks for it.
    var unfinished = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(Path.GetFullPath(args[1]))!, "unfinished")).FullName;
    var written = Path.Combine(unfinished, Path.GetFileName(args[1]));
    Weaver.Weave(args[0], written, File.ReadAllLines(args[2]), args.Contains("--report") ? Console.WriteLine : null);
    foreach (var symbols in Directory.GetFiles(unfinished, "*.pdb"))
        File.Move(symbols, Path.ChangeExtension(args[1], ".pdb"), true);
    File.Move(written, args[1], true);
    return 0;
}
catch (Exception failure)
{
    // One line in the form that the build shows as its own error; the rest follows for whoever repairs the weaver.
    Console.Error.WriteLine($"{args[0]} : error WEAVE001: {failure.Message.ReplaceLineEndings(" ")}");
    Console.Error.WriteLine(failure.StackTrace);
    return 1;
}
