using Realm.Content.Building;
using Realm.Content.Preview;
using Realm.Content.Recipes;

// realm-content build SOURCE OUTPUT        makes the packages that changed
// realm-content look OUTPUT ADDRESS FILE   draws what a package holds into a picture
switch (args)
{
    case ["build", var source, var output]:
        // Two builds of one work tree may run at once; the second waits and then finds everything done.
        Directory.CreateDirectory(output);
        using (var gate = Gate.Enter(Path.Combine(output, ".lock")))
        {
            var builder = new ContentBuilder(source, output);
            var faults = builder.Build(AllRecipes.Jobs(source));
            foreach (var fault in faults) Console.Error.WriteLine(fault);
            if (builder.Made > 0) Console.WriteLine($"content: {builder.Made} packages made, {builder.Kept} kept");
            return faults.Count > 0 ? 1 : 0;
        }
    case ["look", var output, var address, var file, .. var options]:
        return Look.Draw(new PackageFiles(output), address, file, options);
    case ["people", var file]:
        Contact.People(file);
        return 0;
    case ["moves", var file, var hero, .. var clips]:
        Contact.Moves(file, int.Parse(hero), clips);
        return 0;
    case ["monsters", var file, var clip]:
        Contact.Monsters(file, clip);
        return 0;
    case ["models", var output, var file, .. var addresses]:
        Contact.Models(new PackageFiles(output), file, addresses);
        return 0;
    case ["scene", var file, var map, var at]:
        Contact.Scene(file, int.Parse(map), float.Parse(at));
        return 0;
    case ["big", var file]:
        Contact.Big(file);
        return 0;
    default:
        Console.Error.WriteLine("realm-content build SOURCE OUTPUT | look OUTPUT ADDRESS FILE");
        return 2;
}
