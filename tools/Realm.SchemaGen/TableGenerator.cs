namespace Realm.SchemaGen;

/// <summary>Turns the table schemas into C#.</summary>
static class TableGenerator
{
    public static int Run(string schemas, string output) => throw new NotImplementedException();
}
